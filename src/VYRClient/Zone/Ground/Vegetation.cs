using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>
/// Keeps grass, flowers, ferns, wheat and pebbles around the camera. The land is a board of squares, and a fixed number of patches
/// take turns on them: one that falls behind grows anew ahead.
/// </summary>
public class Vegetation : Component, IEachFrame
{
    /// <summary>Patches along a side of the board: enough for the longest <see cref="GraphicsQuality.VegetationDistance"/> each way.</summary>
    const int Across = 11;
    const int GrownInAFrame = 8;

    /// <summary>Of lushness, from which on grass hides the ground.</summary>
    const float Green = 0.3f;

    static Vegetation? _current;

    /// <summary>Where the zone's pictures of its soil lie.</summary>
    public string maps = "";

    /// <summary>The share of ferns among the plants.</summary>
    public float ferns;

    readonly VegetationPatch?[] _patches = new VegetationPatch?[Across * Across];
    readonly Material _material = new("Cover", Shading.Cover) { IsTwoSided = true, RenderQueue = Material.OpaqueQueue + 1 };
    VegetationMap _map = null!;

    /// <summary>Whether one walks on grass there.</summary>
    public static bool IsGreen(Vector3 place) =>
        _current != null && _current._map is { } map && place is { X: >= 0, Z: >= 0 } && map.Holds(place.X, place.Z) && map.Lushness(place.X, place.Z) >= Green;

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
        int left = (int)eye.X - Across / 2, low = (int)eye.Y - Across / 2, grown = 0;
        for (var i = 0; i < _patches.Length; i++)
        {
            int x = left + i % Across, z = low + i / Across;
            ref var patch = ref _patches[(x % Across + Across) % Across + (z % Across + Across) % Across * Across];
            var distance = Vector2.Distance(Vector2.Clamp(eye, new Vector2(x, z), new Vector2(x + 1, z + 1)), eye) * VegetationPatch.Size;
            var isNear = distance < GraphicsQuality.VegetationDistance && x >= 0 && z >= 0;
            if (isNear && patch?.Square != (x, z) && grown++ < GrownInAFrame)
                (patch ??= new VegetationPatch(Object, _material)).Grow(_map, x, z);
            patch?.Show(isNear && patch.Square == (x, z));
        }
    }
}
