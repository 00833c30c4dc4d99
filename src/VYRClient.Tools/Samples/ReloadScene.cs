using Engine;

namespace VYRClient;

/// <summary>Marks a test scene that is loaded repeatedly. It does nothing itself.</summary>
public class ReloadScene : Component;
