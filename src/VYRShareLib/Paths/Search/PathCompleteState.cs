/*
 * Outcome that Path.CalculateStep returns; a variable left at its default reads NotCalculated,
 * value 0.
 */
namespace VYRShareLib.Pathfinding;

public enum PathCompleteState
{
    NotCalculated,
    Error,
    Complete,
    Partial,
}
