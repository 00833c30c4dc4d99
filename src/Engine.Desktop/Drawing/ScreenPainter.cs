using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws the names within the world, then the UI and the immediate-mode pass over it.</summary>
sealed class ScreenPainter(GpuCache cache, QuadStream stream)
{
    /// <summary>
    /// Margin above and below the UI's plates (backgrounds of panels) in which names of the world are hidden too, in halves of
    /// the screen's height.
    /// </summary>
    const float PlateMargin = 0.012f;

    readonly ShaderProgram _plain = new("quad.vert", "quad.frag"), _soft = new("quad.vert", "quad.frag", "SOFT");
    readonly ShaderProgram _solid = new("quad.vert", "quad.frag", "SOLID");
    readonly TextPictures _texts = new();
    readonly List<UIVertex> _quads = [];
    uint _texture;

    static Matrix4x4 PixelsToClipSpace => Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);

    public void Begin()
    {
        Gl.Disable(EnableCap.DepthTest);
        Gl.DepthMask(false);
        Gl.Disable(EnableCap.CullFace);
        Gl.ActiveTexture(TextureUnit.Texture0);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[_soft, _solid, _plain])
        {
            program.Use();
            program.Set("viewProjection", PixelsToClipSpace);
            program.Set("mainTexture", 0);
        }
    }

    public void End()
    {
        Gl.Enable(EnableCap.CullFace);
        Gl.DepthMask(true);
        Gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Draws the UI, between <see cref="Begin"/> and <see cref="End"/>.</summary>
    /// <param name="drawHost">Draws the figures of a batch that has a <see cref="UIBatch.Host"/>.</param>
    public void Draw(IReadOnlyList<UIBatch> batches, Action<SceneObject> drawHost)
    {
        for (var i = 0; i < batches.Count; i++)
        {
            var batch = batches[i];
            if (batch.Host != null)
            {
                // Figures need the depth tests that Begin has turned off.
                End();
                drawHost(batch.Host);
                Begin();
                continue;
            }
            if (batch.Count == 0 || batch.Clip.IsEmpty)
                continue;
            var program = batch.Clip.IsNone ? _plain : _soft;
            program.Use();
            if (!batch.Clip.IsNone)
            {
                program.Set("clip", new Vector4(batch.Clip.Min, batch.Clip.Max.X, batch.Clip.Max.Y));
                program.Set("soft", batch.Clip.Soft);
            }
            Gl.BindTexture(TextureTarget.Texture2D, cache.Get(batch.Texture));
            stream.Draw(batch.Vertices);
        }
    }

    /// <summary>Draws names and other billboards of the world. Scenery hides no part of them, as it would cut letters in two; only the plates (backgrounds) of the UI do.</summary>
    public void DrawInWorld(IReadOnlyList<UIBatch> batches, IReadOnlyList<UIBatch> screen, in Matrix4x4 viewProjection)
    {
        if (batches.Count == 0)
            return;
        Gl.Clear(ClearBufferMask.DepthBufferBit);
        Begin();
        Gl.Enable(EnableCap.DepthTest);
        // Each plate is drawn twice, a little higher and a little lower, to close the gaps between plates: parts of letters would show there.
        DrawPlates(screen, PlateMargin);
        DrawPlates(screen, -PlateMargin);
        _plain.Use();
        _plain.Set("viewProjection", viewProjection);
        for (var i = 0; i < batches.Count; i++)
        {
            Gl.BindTexture(TextureTarget.Texture2D, cache.Get(batches[i].Texture));
            stream.Draw(batches[i].Vertices);
        }
        End();
    }

    /// <summary>Writes the UI's plates to the depth buffer only, so that they hide the names drawn next.</summary>
    /// <param name="rise">Offset upwards, in halves of the screen's height.</param>
    void DrawPlates(IReadOnlyList<UIBatch> screen, float rise)
    {
        Gl.ColorMask(false, false, false, false);
        Gl.DepthMask(true);
        _solid.Use();
        _solid.Set("viewProjection", PixelsToClipSpace * Matrix4x4.CreateTranslation(0, rise, 0));
        for (var i = 0; i < screen.Count; i++)
        {
            if (!screen[i].HidesWorld || screen[i].Count == 0)
                continue;
            Gl.BindTexture(TextureTarget.Texture2D, cache.Get(screen[i].Texture));
            stream.Draw(screen[i].Vertices);
        }
        Gl.DepthMask(false);
        Gl.ColorMask(true, true, true, true);
    }

    public void Draw(IReadOnlyList<GuiCommand> commands)
    {
        _plain.Use();
        for (var i = 0; i < commands.Count; i++)
        {
            var command = commands[i];
            if (command.Kind != GuiKind.Text)
                AddQuad(command.Area, command.Uv, cache.Get(command.Texture), command.Color);
            else if (_texts.Get(command.Text, command.Size) is { } picture)
            {
                // Whole pixels keep the letters sharp.
                var x = MathF.Round(command.Area.Center.X - picture.Width / 2f);
                var y = MathF.Round(command.Area.Center.Y - picture.Height / 2f);
                AddQuad(new Rect(x, y, picture.Width, picture.Height), command.Uv, cache.Get(picture), command.Color);
            }
        }
        Flush();
        _texts.EvictUnused();
    }

    /// <summary>Adds a quad to the next draw call. If the texture changes, first draws the quads that were added before.</summary>
    void AddQuad(Rect area, Rect uv, uint texture, Color color)
    {
        if (texture != _texture)
            Flush();
        _texture = texture;
        var top = Screen.Height - area.Y;
        var bottom = Screen.Height - area.Bottom;
        var packed = GpuVertex.Pack(color);
        _quads.Add(new UIVertex(new Vector3(area.X, top, 0), new Vector2(uv.X, uv.Y), packed));
        _quads.Add(new UIVertex(new Vector3(area.Right, top, 0), new Vector2(uv.Right, uv.Y), packed));
        _quads.Add(new UIVertex(new Vector3(area.Right, bottom, 0), new Vector2(uv.Right, uv.Bottom), packed));
        _quads.Add(new UIVertex(new Vector3(area.X, bottom, 0), new Vector2(uv.X, uv.Bottom), packed));
    }

    void Flush()
    {
        if (_quads.Count == 0)
            return;
        Gl.BindTexture(TextureTarget.Texture2D, _texture);
        stream.Draw(CollectionsMarshal.AsSpan(_quads));
        _quads.Clear();
    }
}
