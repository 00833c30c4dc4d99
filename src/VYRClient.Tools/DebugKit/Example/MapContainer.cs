using System.Numerics;
using Engine;
using VYRClient;

namespace Dowlit;

/// <summary>Scrolls the map without end, with two copies that take turns.</summary>
public class MapContainer : Component, IFixedStep
{
    const float MapHeight = 200;

    public static Vector3 scrollVector = new(0, -0.5f, 0);

    public string map = "Dowlit/Map";

    Transform _currentMap = null!, _nextMap = null!;
    int _totalDistance;

    public static Transform? trans { get; private set; }

    [PublicAPI] public static void MapSpeedUp() => scrollVector.Y -= 0.2f;
    [PublicAPI] public static void MapSpeedDown() => scrollVector.Y += 0.2f;

    void IFixedStep.FixedStep()
    {
        Transform.LocalPosition += scrollVector;
        // Counts the scrolled distance in steps of 100 units. Only the inspector shows it.
        if (Transform.LocalPosition.Y < _totalDistance)
            _totalDistance -= 100;
        var position = _currentMap.LocalPosition + Transform.LocalPosition;
        Debug.WatchOnce("mapPosition", position);
        if (position.Y >= -MapHeight)
            return;
        _currentMap.LocalPosition += new Vector3(0, 2 * MapHeight, 0);
        (_currentMap, _nextMap) = (_nextMap, _currentMap);
    }

    protected override void OnWake() => trans = Transform;

    protected override void OnStart()
    {
        var template = ExampleScenes.Load(map);
        _currentMap = template.Instantiate(Object).Transform;
        _nextMap = template.Instantiate(Object).Transform;
        _nextMap.LocalPosition = new Vector3(0, MapHeight, 0);
        // Shows only the initial speed, because the struct is copied.
        Debug.WatchContinue(nameof(scrollVector.Y), scrollVector, "Map Scroll Speed");
    }
}
