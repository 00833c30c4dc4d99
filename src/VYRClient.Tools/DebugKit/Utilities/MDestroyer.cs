using Engine;

namespace M;

/// <summary>Keeps its object across scene changes if <see cref="type"/> is DONT_DESTROY.</summary>
public class MDestroyer : Component
{
    public DestroyType type;

    protected override void OnWake()
    {
        if (type == DestroyType.DONT_DESTROY)
            Scenes.MakePersistent(Object);
    }
}
