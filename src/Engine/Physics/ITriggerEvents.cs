namespace Engine;

/// <summary>For components beside a trigger: a probe came in or went out.</summary>
public interface ITriggerEvents
{
    void OnTriggerEntered(Collider probe);
    void OnTriggerLeft(Collider probe);
}
