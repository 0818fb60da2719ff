// Clipping, progress pictures, shapes and pictures drawn from nodes.
#pragma once

#include "engine/picture.h"

namespace engine {

namespace graphics {
class Canvas;
}

// Shows its children only inside a stencil, which is any node in its own space. Clips drawing, not touches.
class ClipNode : public Node {
public:
    static Ref<ClipNode> create(Node* stencil = nullptr);
    bool init(Node* stencil);
    Node* stencil() const { return stencil_; }
    void setStencil(Node* stencil);
    // Where the stencil's picture is below this alpha (0 to 1), it hides. Without one its whole rectangle
    // counts.
    void setThreshold(float alpha);
    void setInverted(bool inverted);

protected:
    void entered() override;
    void left() override;

private:
    friend class Tree;
    void runStencil();
    void holdStencil();

    Ref<Node> stencil_;
    float threshold = -1;
    bool isInverted = false;
};

// Shows a part of a picture: a share of the circle, clockwise from the top, or of a bar.
class Progress : public Node {
public:
    static Ref<Progress> create(Sprite* picture);
    bool init(Sprite* picture);
    Sprite* picture() const { return picture_; }
    void setPicture(Sprite* picture);

    float percent() const { return percent_; }
    void setPercent(float percent) { percent_ = percent; }
    void setReversed(bool reversed) { isReversed = reversed; }  // counter-clockwise from the top
    // Fills from `start`, a fraction of the size, along the axes whose rate is 1.
    void setBar(Point start, Point rate = {1, 0});
    void setRadial();
    Color color() const override;  // one value with its picture's
    void setColor(Color color) override;

protected:
    void draw(Renderer& renderer) override;

private:
    struct Part;

    Ref<Sprite> picture_;
    float percent_ = 0;
    bool isBar = false, isReversed = false;
    Point start, rate{1, 0};
};

// Lines with round ends, and polygons that bulge everywhere. Borders lie half on each side of the edge.
class Shape : public Node {
public:
    static Ref<Shape> create();
    void line(Point from, Point to, float radius, ColorF color);
    void polygon(std::vector<Point> points, ColorF fill, float borderWidth, ColorF border);
    void clear();

protected:
    void draw(Renderer& renderer) override;

private:
    struct Polygon {
        std::vector<Point> points;
        ColorA fill, border;
        float borderWidth;
    };
    std::vector<Polygon> polygons;
};

// Draws a node with its children into a picture of whole pixels; its own place counts.
class RenderTarget : public Object {
public:
    static Ref<RenderTarget> create(int width, int height);
    bool init(int width, int height);
    void draw(Node* node);
    Texture* texture() const;
    Ref<Image> image() const;
    // Below the writable folder, unless the path is absolute. The answer comes in a later frame; the target
    // lives until then.
    void save(std::string_view file, bool withAlpha,
              std::function<void(bool saved, const std::string& path)> done);

private:
    std::shared_ptr<graphics::Canvas> canvas;
};

// The whole screen as a picture; the answer comes after the next frame is drawn.
void captureScreen(std::string_view file, std::function<void(bool saved, const std::string& path)> done);

}  // namespace engine
