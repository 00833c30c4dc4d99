using Engine;

namespace VYRClient;

/// <summary>Marks the test scene for models' levels of detail. It does nothing itself.</summary>
public class ModelLODTest : Component;
