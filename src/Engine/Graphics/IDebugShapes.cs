namespace Engine;

/// <summary>Draws with <see cref="DebugShapes"/>, in each frame in which they are on.</summary>
public interface IDebugShapes
{
    void DrawShapes();
}
