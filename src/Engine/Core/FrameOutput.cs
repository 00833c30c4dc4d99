namespace Engine;

/// <summary>Draws each frame. This base class draws nothing; the window's output derives from it.</summary>
public class FrameOutput
{
    /// <summary>Number of draw calls since the start.</summary>
    public static long DrawCalls { get; set; }

    /// <summary>Draws the open scenes and the UI.</summary>
    public virtual void DrawWorld() { }
    public virtual void DrawGui(IReadOnlyList<GuiCommand> commands) { }
    public virtual void EndFrame() { }
    /// <summary>
    /// Whether <see cref="ReadPixels"/> needs every frame. If false, a hidden or unwatched window skips frames, and a graphics card shows each at once, after
    /// which its pixels are lost.
    /// </summary>
    public bool IsScreenshotWanted { get; set; }
    /// <summary>Returns the pixels of the last frame as RGBA rows from the top, or null without a window.</summary>
    public virtual byte[]? ReadPixels(out int width, out int height)
    {
        width = 0;
        height = 0;
        return null;
    }
    /// <summary>Writes the last frame as a PNG file. False without a window.</summary>
    public virtual bool SavePicture(string path) => false;
}
