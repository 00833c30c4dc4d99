using Engine;

namespace VYRClient;

/// <summary>Placeholder for a test of events. It does nothing.</summary>
public class EventTest : Component;
