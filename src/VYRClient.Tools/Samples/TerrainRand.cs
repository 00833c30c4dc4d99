using Engine;

namespace VYRClient;

public class TerrainRand : Component
{
    public Template? template;
    public int count = 1000;
    public float randomRotationX, randomRotationY, randomRotationZ;
}
