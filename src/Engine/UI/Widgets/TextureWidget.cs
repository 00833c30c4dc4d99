using System.Numerics;

namespace Engine;

/// <summary>Shows a texture, such as a large picture that is in no atlas.</summary>
public sealed class TextureWidget : Widget
{
    /// <summary>Vertices on the rim of a round picture; even, because two sides make a quad with the centre.</summary>
    const int RimPoints = 48;

    /// <summary>The vertices clockwise from the top, with the first one again at the end.</summary>
    static readonly Vector2[] Rim = [.. Enumerable.Range(0, RimPoints + 1).Select(static i => MathF.SinCos(i * MathF.Tau / RimPoints))
        .Select(static at => new Vector2(at.Sin, at.Cos))];

    Texture? _mainTexture;
    Rect _part = new(0, 0, 1, 1);

    public Texture? MainTexture { get => _mainTexture; set { if (ReferenceEquals(_mainTexture, value)) return; _mainTexture = value; Changed(); } }

    /// <summary>The part of the texture that shows, in fractions from its upper left corner. Beyond 1 the texture repeats, if it is set to.</summary>
    public Rect Part { get => _part; set { if (_part == value) return; _part = value; Changed(); } }

    /// <summary>Whether the texture keeps its aspect ratio: the excess is cut off at two opposite sides.</summary>
    public bool Crops { get; set { field = value; Changed(); } }

    /// <summary>The fraction of the cut-off height that is taken from the top: less than 0.5 keeps the head of a figure in the picture.</summary>
    public float CropsAbove { get; set { field = value; Changed(); } } = 0.5f;

    /// <summary>Whether the texture is cut to an ellipse. Where <see cref="Part"/> reaches beyond the texture, the colours of its edge continue.</summary>
    public bool IsRound { get; set { field = value; Changed(); } }

    public override Vector2 OwnSize => _mainTexture == null ? new Vector2(RawWidth, RawHeight) : new Vector2(_mainTexture.Width, _mainTexture.Height);

    protected internal override void Fill(UIMesh mesh)
    {
        if (_mainTexture == null)
            return;
        var rect = LocalRect;
        var part = Crops ? PartThatFits(_mainTexture) : _part;
        if (IsRound)
            FillRound(mesh, rect, part);
        else
            mesh.Rectangle(_mainTexture, rect.X, rect.Y, rect.Right, rect.Bottom, part.X, part.Y, part.Right, part.Bottom, UIMesh.Pack(Color));
    }

    void FillRound(UIMesh mesh, in Rect rect, in Rect part)
    {
        var color = UIMesh.Pack(Color);
        for (var i = 0; i < RimPoints; i += 2)
        {
            var quad = mesh.Quad(_mainTexture);
            SetVertex(mesh, ref quad[0], rect, part, Vector2.Zero, color);
            for (var corner = 0; corner < 3; corner++)
                SetVertex(mesh, ref quad[corner + 1], rect, part, Rim[i + corner], color);
        }
    }

    /// <param name="way">offset from the centre, 1 at the edges, y upward</param>
    static void SetVertex(UIMesh mesh, ref UIVertex vertex, in Rect rect, in Rect part, Vector2 way, uint color)
    {
        var at = part.Center + way * new Vector2(part.Width, -part.Height) / 2;
        mesh.Set(ref vertex, rect.Center.X + way.X * rect.Width / 2, rect.Center.Y + way.Y * rect.Height / 2, at.X, at.Y, color);
    }

    Rect PartThatFits(Texture picture)
    {
        // Canvas units per pixel of the texture, along each side.
        var across = RawWidth / (picture.Width * _part.Width);
        var down = RawHeight / (picture.Height * _part.Height);
        var scale = Math.Max(across, down);
        if (scale <= 0)
            return _part;
        var width = _part.Width * across / scale;
        var height = _part.Height * down / scale;
        return new Rect(_part.X + (_part.Width - width) / 2, _part.Y + (_part.Height - height) * CropsAbove, width, height);
    }
}
