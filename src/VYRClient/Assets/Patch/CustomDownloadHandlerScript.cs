using Engine;

namespace VYRClient;

/// <summary>Reads a file's size from a request for its headers, before the file is downloaded.</summary>
public class CustomDownloadHandlerScript(WebRequest request)
{
    /// <summary>Returns the file's size in bytes. 0 until the server has replied.</summary>
    public int GetContentLength() => (int)Math.Clamp(request.Length, 0, int.MaxValue);
}
