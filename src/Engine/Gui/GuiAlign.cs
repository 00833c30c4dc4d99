/*
 * Ordered row by row: GuiStyle.Paint takes the column from value % 3 and the row from value / 3.
 */
namespace Engine;

public enum GuiAlign { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }
