using Engine;

namespace VYRClient;

/// <summary>Marks a part of a streamed scene that hides what lies behind it.</summary>
public class StreamOcclusionArea : Component;
