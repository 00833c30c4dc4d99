/*
 * Nine anchor points of a rectangle, in rows of three from the top; Pivots.Share computes
 * positions from this order.
 */
namespace Engine;

public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
