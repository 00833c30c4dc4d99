/*
 * Selects a Button's look; Hover falls back to the normal sprite.
 */
namespace Engine;

public enum ButtonState { Normal, Hover, Pressed, Disabled }
