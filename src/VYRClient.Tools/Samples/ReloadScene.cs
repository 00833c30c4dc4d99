using Engine;

namespace VYRClient;

/// <summary>Placeholder for a test that loads a scene again. It does nothing.</summary>
public class ReloadScene : Component;
