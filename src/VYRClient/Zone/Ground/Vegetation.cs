using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Shows grass, flowers and pebbles near the camera. Reuses the patches that the camera leaves behind.</summary>
public class Vegetation : Component, IEachFrame
{
    /// <summary>Patches along each side of the grid: enough for the longest <see cref="GraphicsQuality.VegetationDistance"/> in all directions.</summary>
    const int Across = 11;
    const int MaxGrownPerFrame = 8;

    /// <summary>Minimum lushness, from 0 (bare) to 1 (densely overgrown), at which the ground counts as grass.</summary>
    const float GrassyLushness = 0.3f;

    static Vegetation? _current;

    /// <summary>Folder of the textures for the <see cref="VegetationMap"/>.</summary>
    public string maps = "";

    /// <summary>Fraction of ferns among the plants.</summary>
    public float ferns;

    readonly VegetationPatch?[] _patches = new VegetationPatch?[Across * Across];
    readonly Material _material = new("Cover", Shading.Cover) { IsTwoSided = true, RenderQueue = Material.OpaqueQueue + 1 };
    VegetationMap _map = null!;

    /// <summary>Whether the ground is covered with grass at a position.</summary>
    public static bool IsGreen(Vector3 place)
    {
        if (_current == null || _current._map is not { } map)
            return false;
        return map.Holds(place.X, place.Z) && map.Lushness(place.X, place.Z) >= GrassyLushness;
    }

    protected override void OnEnabled() => _current = this;

    protected override void OnDisabled()
    {
        if (_current == this)
            _current = null;
    }

    protected override void OnStart() => _map = new VegetationMap(MapOf("tint"), MapOf("relief"), MapOf("sun"), ferns);

    Texture MapOf(string what) => Assets.Load<Texture>($"{maps}/{what}")!;

    public void EachFrame()
    {
        var camera = Camera.Main;
        if (camera == null)
            return;
        var eye = new Vector2(camera.Transform.Position.X, camera.Transform.Position.Z) / VegetationPatch.Size;
        var firstX = (int)eye.X - Across / 2;
        var firstZ = (int)eye.Y - Across / 2;
        var grown = 0;
        for (var i = 0; i < _patches.Length; i++)
        {
            var x = firstX + i % Across;
            var z = firstZ + i / Across;
            ref var patch = ref _patches[Wrap(x) + Wrap(z) * Across];
            var nearest = Vector2.Clamp(eye, new Vector2(x, z), new Vector2(x + 1, z + 1));
            var distance = Vector2.Distance(nearest, eye) * VegetationPatch.Size;
            var isNear = distance < GraphicsQuality.VegetationDistance && x >= 0 && z >= 0;
            if (isNear && patch?.Square != (x, z) && grown < MaxGrownPerFrame)
            {
                patch ??= new VegetationPatch(Object, _material);
                patch.Grow(_map, x, z);
                grown++;
            }
            patch?.Show(isNear && patch.Square == (x, z));
        }
    }

    static int Wrap(int square) => (square % Across + Across) % Across;
}
