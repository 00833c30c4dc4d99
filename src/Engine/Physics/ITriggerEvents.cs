namespace Engine;

/// <summary>For components on the object of a trigger: called when a collider with <see cref="Collider.FiresTriggers"/> enters or leaves it.</summary>
public interface ITriggerEvents
{
    void OnTriggerEntered(Collider probe);
    void OnTriggerLeft(Collider probe);
}
