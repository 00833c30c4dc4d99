using Engine;

namespace VYRClient;

/// <summary>Reads a file's size from the reply to a HEAD request, before the download.</summary>
public class CustomDownloadHandlerScript(WebRequest request)
{
    /// <summary>Returns the file's size in bytes. 0 if it is unknown.</summary>
    public int GetContentLength() => (int)Math.Clamp(request.Length, 0, int.MaxValue);
}
