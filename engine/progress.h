#pragma once

#include "engine/picture.h"

namespace engine {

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

}  // namespace engine
