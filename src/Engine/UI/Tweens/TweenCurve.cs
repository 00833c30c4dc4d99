/*
 * Selects the formula in TweenCurves.At, where Linear takes the default case.
 */
namespace Engine;

public enum TweenCurve { Linear, EaseIn, EaseOut, EaseInOut, Overshoot, Bounce }
