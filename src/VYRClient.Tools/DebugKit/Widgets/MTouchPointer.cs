/*
 * Loads the circle icon on waking and draws it half transparent in each GUI pass, or nothing
 * without a touch or icon.
 */
using System.Numerics;
using Engine;

namespace M;

/// <summary>Draws a circle at the first touch.</summary>
public class MTouchPointer : Component, IGuiPass
{
    const float Size = 20;

    Texture? _pointTexture;
    Vector2 _position;

    protected override void OnWake() => _pointTexture = Dowlit.DowlitSkinManager.LoadIcon("M/circle");

    void IGuiPass.DrawGui()
    {
        if (Input.AllTouches is not [var touch, ..] || _pointTexture == null)
            return;
        // Flips Y for the GUI: on a screen 1080 high, 80 becomes 1000.
        _position = touch.Position with { Y = Screen.Height - touch.Position.Y };
        Gui.Picture(new Rect(_position.X - Size / 2, _position.Y - Size / 2, Size, Size), _pointTexture, Color.White.WithAlpha(0.5f));
    }
}
