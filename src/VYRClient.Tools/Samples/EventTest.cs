using Engine;

namespace VYRClient;

/// <summary>Marks the test scene for events. It does nothing itself.</summary>
public class EventTest : Component;
