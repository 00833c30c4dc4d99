using Engine;

namespace VYRClient;

/// <summary>Marks the scene for events. It does nothing itself.</summary>
public class EventTest : Component;
