using Engine;

namespace VYRClient;

/// <summary>Marks a scene for one size of the window. It does nothing itself.</summary>
public class SetResolution : Component;
