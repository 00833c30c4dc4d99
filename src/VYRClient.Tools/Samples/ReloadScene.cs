using Engine;

namespace VYRClient;

/// <summary>Marks a scene that is loaded again and again. It does nothing itself.</summary>
public class ReloadScene : Component;
