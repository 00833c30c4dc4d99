/*
 * Names the comparison for CompareMethods.Holds; an unset field means Equal.
 */
namespace Engine;

public enum CompareMethod { Equal, Greater, Less, GreaterOrEqual, LessOrEqual }
