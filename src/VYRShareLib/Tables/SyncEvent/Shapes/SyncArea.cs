namespace VYRDataLib;

/// <summary>A rectangle on the ground: x and width run to the east, y and height to the north.</summary>
public record struct SyncArea(float x, float y, float width, float height);
