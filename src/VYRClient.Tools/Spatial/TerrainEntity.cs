/*
 * Builds a box entity around a position, giving Bounds half the size: 4 becomes 2.
 */
using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

public class TerrainEntity : AABBEntity
{
    public TerrainEntity(Vector3 position, float size = 1) : this(position, new Vector3(size)) { }
    public TerrainEntity(Vector3 position, Vector3 size) => bounds = new Bounds(position, size / 2);
}
