/*
 * Projects the object's position through the main camera and draws the text there, or nothing
 * without such a camera.
 */
using Engine;

namespace Dowlit;

/// <summary>A text at its object's world position.</summary>
public class ExampleText : Component, IGuiPass
{
    public string text = "";
    public Color color = Color.White;

    void IGuiPass.DrawGui()
    {
        if (Camera.Main is not { } camera)
            return;
        var at = camera.WorldToScreen(Transform.Position);
        // Flips Y, so 0 becomes the screen's height.
        Gui.Label(new Rect(at.X, Screen.Height - at.Y, 0, 0), text, color, Screen.Height / 20f);
    }
}
