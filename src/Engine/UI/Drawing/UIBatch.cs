namespace Engine;

/// <summary>
/// One draw call of the UI. Every four vertices are a quad: vertices 0, 1, 2 and 0, 2, 3 are its triangles.
/// Draw with the blend "one, one minus source alpha": a texture that is not premultiplied must be multiplied on upload,
/// and vertex colours by the shader.
/// </summary>
public sealed class UIBatch
{
    internal UIVertex[] Buffer = [];

    /// <summary>Null for plain white.</summary>
    public Texture? Texture { get; internal set; }
    public ReadOnlySpan<UIVertex> Vertices => Buffer.AsSpan(0, Count);
    public int Count { get; internal set; }
    public UIClip Clip { get; internal set; } = UIClip.None;
    /// <summary>The batch's number, which grows along the drawing order. A renderer just over a widget takes the widget's number plus one.</summary>
    public int Queue { get; internal set; }
    /// <summary>Null for quads. Otherwise, draw the renderers of this object and of those below it, in place of quads.</summary>
    public SceneObject? Host { get; internal set; }
    /// <summary>Whether the batch hides names and speech bubbles of the 3D world behind it.</summary>
    public bool HidesWorld { get; internal set; }
    /// <summary>Grows with every change of the vertices, so that the window can keep them on the graphics card.</summary>
    public int Version { get; internal set; }

    internal Span<UIVertex> Take(int count)
    {
        if (Count + count > Buffer.Length)
            Array.Resize(ref Buffer, Math.Max(Count + count, Math.Max(64, Buffer.Length * 2)));
        Count += count;
        return Buffer.AsSpan(Count - count, count);
    }
}
