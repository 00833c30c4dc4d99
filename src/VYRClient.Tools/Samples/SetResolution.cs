using Engine;

namespace VYRClient;

/// <summary>Has no effect. Marks a test scene that is made for one window size.</summary>
public class SetResolution : Component;
