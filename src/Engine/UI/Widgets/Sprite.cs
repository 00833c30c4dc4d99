/*
 * Holds what a sprite widget looks like and writes its quads into a mesh. The setters store a
 * value and call Changed; Fill later looks the name up in UISkin and hands the rectangle, packed
 * colour and flip to a SpritePainter. The kind and the fill direction then decide which of the
 * painter's methods runs.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite of an atlas by name; without a name a plain rectangle.</summary>
public sealed class Sprite : Widget
{
    string _spriteName = "";
    SpriteKind _kind;
    FillDirection _fillDirection;
    float _fillAmount = 1;
    bool _flipY;

    public string SpriteName { get => _spriteName; set { if (_spriteName == value) return; _spriteName = value ?? ""; Changed(); } }
    public SpriteKind Kind { get => _kind; set { _kind = value; Changed(); } }
    public FillDirection FillDirection { get => _fillDirection; set { _fillDirection = value; Changed(); } }

    /// <summary>0 to 1; has an effect only with <see cref="SpriteKind.Filled"/>.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_fillAmount == value)
                return;
            _fillAmount = value;
            // The amount is kept for other kinds too, but only a filled sprite looks different
            // after the change.
            if (_kind == SpriteKind.Filled)
                Changed();
        }
    }

    public bool FlipY { get => _flipY; set { _flipY = value; Changed(); } }

    public override bool HidesWorld => UISkin.Theme is { } theme && theme.Frame(_spriteName).IsPlate;

    public override Vector2 OwnSize
    {
        get
        {
            var sprite = UISkin.Sprite(_spriteName);
            // Without a sprite of that name the widget's raw size serves as its own size.
            return sprite is null ? new Vector2(RawWidth, RawHeight) : new Vector2(sprite.Info.OwnWidth, sprite.Info.OwnHeight);
        }
    }

    protected internal override void Fill(UIMesh mesh)
    {
        SkinSprite? sprite = null;
        if (_spriteName.Length > 0)
        {
            sprite = UISkin.Sprite(_spriteName);
            // A name that finds no sprite draws nothing, whereas an empty name goes on with a null
            // sprite and draws a plain rectangle.
            if (sprite is null)
                return;
        }
        var painter = new SpritePainter(mesh, sprite, LocalRect, UIMesh.Pack(Color), _flipY);
        var isRound = _fillDirection is FillDirection.Radial90 or FillDirection.Radial180 or FillDirection.Radial360;
        switch (_kind)
        {
            // Tile needs the sprite's own size, so a tiled widget without a sprite falls through
            // to Stretch.
            case SpriteKind.Tiled when sprite is not null: painter.Tile(); break;
            // This case must precede the straight one, where FillStraight would treat a radial
            // direction like Down.
            case SpriteKind.Filled when isRound: painter.FillRound(_fillDirection, _fillAmount); break;
            case SpriteKind.Filled: painter.FillStraight(_fillDirection, _fillAmount); break;
            default: painter.Stretch(); break;
        }
    }
}
