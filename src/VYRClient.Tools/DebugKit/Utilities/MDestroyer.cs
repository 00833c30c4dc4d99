using Engine;

namespace M;

/// <summary>Keeps its object across changes of scene.</summary>
public class MDestroyer : Component
{
    public DestroyType type;

    protected override void OnWake()
    {
        if (type == DestroyType.DONT_DESTROY)
            Scenes.MakePersistent(Object);
    }
}
