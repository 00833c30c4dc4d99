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

    public override Vector2 OwnSize => _mainTexture == null ? new Vector2(RawWidth, RawHeight) : new Vector2(_mainTexture.Width, _mainTexture.Height);

    protected internal override void Fill(UIMesh mesh)
    {
        if (_mainTexture == null) return;
        var rect = LocalRect;
        mesh.Rectangle(_mainTexture, rect.X, rect.Y, rect.Right, rect.Bottom, _part.X, _part.Y, _part.Right, _part.Bottom, UIMesh.Pack(Color));
    }
}
