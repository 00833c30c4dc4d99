/*
 * Lists four straight and three radial fill directions; Right is the default.
 */
namespace Engine;

public enum FillDirection { Right, Left, Up, Down, Radial90, Radial180, Radial360 }
