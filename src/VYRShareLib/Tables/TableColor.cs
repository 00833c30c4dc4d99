namespace VYRShareLib;

/// <summary>A colour in a table, with components from 0 to 1.</summary>
public record struct TableColor(float r, float g, float b, float a);
