namespace Engine;

/// <summary>Where a frame goes. This one draws nothing: the window's derives from it.</summary>
public class FrameOutput
{
    /// <summary>How often the graphics driver has been asked to draw, since the start.</summary>
    public static long DrawCalls { get; set; }

    /// <summary>Draws what the open scenes and the UI hold.</summary>
    public virtual void DrawWorld() { }
    public virtual void DrawGui(IReadOnlyList<GuiCommand> commands) { }
    public virtual void EndFrame() { }
    /// <summary>Set before a frame whose picture will be read. A run that nobody watches leaves out most others.</summary>
    public bool IsScreenshotWanted { get; set; }
    /// <summary>The pixels of the last frame as RGBA rows from the top, or none without a window.</summary>
    public virtual byte[]? ReadPixels(out int width, out int height)
    {
        width = 0;
        height = 0;
        return null;
    }
    /// <summary>Writes the last frame as a PNG file. Without a window there is nothing to write.</summary>
    public virtual bool SavePicture(string path) => false;
}
