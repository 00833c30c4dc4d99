namespace Engine;

/// <summary>Draws over everything with <see cref="Gui"/>.</summary>
public interface IGuiPass
{
    void DrawGui();
}
