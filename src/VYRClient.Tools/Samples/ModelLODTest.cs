using Engine;

namespace VYRClient;

/// <summary>Marks the scene for models in all their levels of detail. It does nothing itself.</summary>
public class ModelLODTest : Component;
