/*
 * Adds up the time of the fixed steps and, once it exceeds the delay, creates a numbered slime at
 * a random X as a child of the scrolling map. A MapContainer must have woken before that, because
 * its OnWake sets the static trans.
 */
using System.Numerics;
using Engine;
using VYRClient;

namespace Dowlit;

public class MonsterCreater : Component, IFixedStep
{
    float _createDelay = 1.5f, _currentDealy;
    int _index;

    /// <summary>
    /// Sets the delay to a fixed value, so a second call changes nothing.
    /// </summary>
    [PublicAPI] public void CreateRateUp() => _createDelay = 0.5f;
    [PublicAPI] public void CreateRateDown() => _createDelay = 2.5f;

    void IFixedStep.FixedStep()
    {
        _currentDealy += RigidBody.StepSeconds;
        if (_currentDealy <= _createDelay)
            return;
        _currentDealy = 0;
        var slime = ExampleScenes.Load("Slime").Instantiate(MapContainer.trans!.Object);
        _index++;
        slime.Name = $"Slime_{_index}";
        slime.Transform.Position = new Vector3(SharedRandom.Range(-55, 56), 110, -1);
    }

    protected override void OnWake()
    {
        Debug.AddCommand(nameof(CreateRateUp), this);
        Debug.AddCommand(nameof(CreateRateDown), this);
    }
}
