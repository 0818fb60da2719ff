// For what belongs to a seat but must not lie under cards and chips. A global z would also put it over the
// table's panels and every popup.
#pragma once

namespace engine {
class Node;
}

// A node of the table, just below its panels, that has the coordinates of `holder` and follows it. It goes
// with `holder`, or when it is empty. Off a table, this is `holder` itself.
engine::Node* aboveTable(engine::Node* holder);
