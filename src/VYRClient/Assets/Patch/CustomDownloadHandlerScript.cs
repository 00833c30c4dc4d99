using Engine;

namespace VYRClient;

/// <summary>Learns a file's size from a request for its headers, before it is downloaded.</summary>
public class CustomDownloadHandlerScript(WebRequest request)
{
    /// <summary>0 until the server has told.</summary>
    public int GetContentLength() => (int)Math.Clamp(request.Length, 0, int.MaxValue);
}
