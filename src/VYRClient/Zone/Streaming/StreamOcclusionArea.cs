using Engine;

namespace VYRClient;

/// <summary>Marks scenery that hides the objects behind it. Has no effect.</summary>
public class StreamOcclusionArea : Component;
