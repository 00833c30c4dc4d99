/*
 * Holds full-intensity colours that the debug shapes and their labels share.
 */
using Engine;

namespace VYRClient;

/// <summary>Colours of debug overlays.</summary>
public static class ToolColors
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Cyan = new(0, 1, 1), Magenta = new(1, 0, 1);
}
