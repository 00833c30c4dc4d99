using Engine;

namespace VYRClient;

/// <summary>Marks a part of a streamed scene that hides the objects behind it. The game does not use this marker.</summary>
public class StreamOcclusionArea : Component;
