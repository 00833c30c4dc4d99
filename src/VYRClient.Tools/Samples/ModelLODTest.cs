using Engine;

namespace VYRClient;

/// <summary>Placeholder for a test of models' levels of detail. It does nothing.</summary>
public class ModelLODTest : Component;
