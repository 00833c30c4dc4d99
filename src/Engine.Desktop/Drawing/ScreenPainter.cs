using System.Numerics;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Draws quads in pixels over the world: the interface and the immediate-mode pass.</summary>
sealed class ScreenPainter(GpuStore store, QuadStream stream)
{
    readonly ShaderProgram _plain = new("quad.vert", "quad.frag"), _soft = new("quad.vert", "quad.frag", "SOFT");
    readonly TextPictures _texts = new();
    readonly UIVertex[] _quad = new UIVertex[4];

    public void Begin()
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.ActiveTextureSlot(0);
        var pixels = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[_soft, _plain])
        {
            program.Use();
            program.Set("viewProjection", pixels);
            program.Set("mainTexture", 0);
        }
    }

    public void End()
    {
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.EnableDepthTest();
    }

    /// <summary>Figures within the interface are drawn by whoever draws the world.</summary>
    public void Draw(IReadOnlyList<UIBatch> batches, Action<SceneObject> drawHost)
    {
        for (var i = 0; i < batches.Count; i++)
        {
            var batch = batches[i];
            if (batch.Host != null)
            {
                End();
                drawHost(batch.Host);
                Begin();
                continue;
            }
            if (batch.Count == 0 || batch.Clip.IsEmpty) continue;
            var program = batch.Clip.IsNone ? _plain : _soft;
            program.Use();
            if (!batch.Clip.IsNone)
            {
                program.Set("clip", new Vector4(batch.Clip.Min, batch.Clip.Max.X, batch.Clip.Max.Y));
                program.Set("soft", batch.Clip.Soft);
            }
            Rlgl.EnableTexture(store.Get(batch.Texture));
            stream.Draw(batch.Vertices);
        }
    }

    /// <summary>Billboards: hidden by what stands before them.</summary>
    public void DrawInWorld(IReadOnlyList<UIBatch> batches, in Matrix4x4 viewProjection)
    {
        if (batches.Count == 0) return;
        Begin();
        Rlgl.EnableDepthTest();
        _plain.Use();
        _plain.Set("viewProjection", viewProjection);
        for (var i = 0; i < batches.Count; i++)
        {
            Rlgl.EnableTexture(store.Get(batches[i].Texture));
            stream.Draw(batches[i].Vertices);
        }
        End();
    }

    public void Draw(IReadOnlyList<GuiCommand> commands)
    {
        _plain.Use();
        for (var i = 0; i < commands.Count; i++)
        {
            var command = commands[i];
            switch (command.Kind)
            {
                case GuiKind.Fill: Quad(command.Area, null, command.Color); break;
                case GuiKind.Picture: Quad(command.Area, command.Texture, command.Color); break;
                case GuiKind.Text:
                    var picture = _texts.Get(command.Text, command.Size);
                    if (picture == null) break;
                    // Whole pixels keep the letters sharp.
                    var x = MathF.Round(command.Area.Center.X - picture.Width / 2f);
                    var y = MathF.Round(command.Area.Center.Y - picture.Height / 2f);
                    Quad(new Rect(x, y, picture.Width, picture.Height), picture, command.Color);
                    break;
            }
        }
        _texts.Tidy();
    }

    /// <summary>Fills an area that is given from the upper left corner.</summary>
    public void Quad(Rect area, Texture? texture, Color color) => Quad(area, store.Get(texture), color, false);

    /// <summary>A frame that was drawn elsewhere lies upside down.</summary>
    public void Quad(Rect area, uint texture, Color color, bool upsideDown)
    {
        var (top, bottom) = (Screen.Height - area.Y, Screen.Height - area.Bottom);
        var packed = GpuVertex.Pack(color);
        var (first, last) = upsideDown ? (1f, 0f) : (0f, 1f);
        _quad[0] = new UIVertex(new Vector3(area.X, top, 0), new Vector2(0, first), packed);
        _quad[1] = new UIVertex(new Vector3(area.Right, top, 0), new Vector2(1, first), packed);
        _quad[2] = new UIVertex(new Vector3(area.Right, bottom, 0), new Vector2(1, last), packed);
        _quad[3] = new UIVertex(new Vector3(area.X, bottom, 0), new Vector2(0, last), packed);
        Rlgl.EnableTexture(texture);
        stream.Draw(_quad);
    }
}
