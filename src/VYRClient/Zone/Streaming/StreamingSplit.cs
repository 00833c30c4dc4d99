namespace VYRClient;

/// <summary>A cut that a tool is still working on. It does not make its scene a streamed map.</summary>
public class StreamingSplit : StreamingInfo;
