using System.Numerics;

namespace Engine;

/// <summary>Shows a texture of its own, such as a large picture that belongs to no atlas.</summary>
public sealed class TextureWidget : Widget
{
    Texture? _mainTexture;
    Rect _part = new(0, 0, 1, 1);

    public Texture? MainTexture { get => _mainTexture; set { if (ReferenceEquals(_mainTexture, value)) return; _mainTexture = value; Changed(); } }

    /// <summary>The part of the texture that shows, in shares from its upper left corner. Beyond 1 it repeats, if the texture does.</summary>
    public Rect Part { get => _part; set { _part = value; Changed(); } }

    /// <summary>The picture keeps its own shape: what does not fit is cut off at two of its sides.</summary>
    public bool Crops { get; set { field = value; Changed(); } }

    public override Vector2 OwnSize => _mainTexture == null ? new Vector2(RawWidth, RawHeight) : new Vector2(_mainTexture.Width, _mainTexture.Height);

    protected internal override void Fill(UIMesh mesh)
    {
        if (_mainTexture == null) return;
        var (rect, part) = (LocalRect, Crops ? PartThatFits(_mainTexture) : _part);
        mesh.Rectangle(_mainTexture, rect.X, rect.Y, rect.Right, rect.Bottom, part.X, part.Y, part.Right, part.Bottom, UIMesh.Pack(Color));
    }

    Rect PartThatFits(Texture picture)
    {
        // Units of the canvas for a pixel, along each side.
        var (across, down) = (RawWidth / (picture.Width * _part.Width), RawHeight / (picture.Height * _part.Height));
        var scale = Math.Max(across, down);
        if (scale <= 0) return _part;
        var (width, height) = (_part.Width * across / scale, _part.Height * down / scale);
        return new Rect(_part.X + (_part.Width - width) / 2, _part.Y + (_part.Height - height) / 2, width, height);
    }
}
