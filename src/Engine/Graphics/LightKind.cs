/*
 * Tells suns from point lights; a new Light is a Sun.
 */
namespace Engine;

public enum LightKind { Sun, Point }
