using Engine;

namespace VYRClient;

/// <summary>Placeholder for a test that sets the resolution. It does nothing.</summary>
public class SetResolution : Component;
