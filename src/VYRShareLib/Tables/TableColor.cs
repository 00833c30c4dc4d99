namespace VYRShareLib;

/// <summary>A colour as tables store it, each part from 0 to 1.</summary>
public record struct TableColor(float r, float g, float b, float a);
