using Engine;

namespace VYRClient;

/// <summary>Marks a part of a streamed scene that hides the objects behind it.</summary>
public class StreamOcclusionArea : Component;
