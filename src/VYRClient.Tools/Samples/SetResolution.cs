using Engine;

namespace VYRClient;

/// <summary>Marks a test scene for one window size. It does nothing itself.</summary>
public class SetResolution : Component;
