using Engine;

namespace VYRClient;

// Components that scenes may carry for their names or settings. None does anything.

public class TerrainRand : Component
{
    public Template? template;
    public int count = 1000;
    public float randomRotationX, randomRotationY, randomRotationZ;
}

public class ReloadScene : Component;

public class EventTest : Component;

public class ModelLODTest : Component;

public class SetResolution : Component;
