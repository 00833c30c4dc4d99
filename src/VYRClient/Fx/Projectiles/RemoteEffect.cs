using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The visible side of a projectile. A <see cref="RemoteController"/> from a pool flies it.</summary>
public partial class RemoteEffect
{
    const int PoolSize = 5;

    public EffectRemoteData? mRemoteData { get; private set; }
    public RemoteController? mRemoteController { get; private set; }
    public bool isPlaying { get; set; }

    public RemoteController? GetRemoteControler() => mRemoteController;

    /// <summary>Takes a projectile for the row.</summary>
    public void SetData(EffectRemoteData data)
    {
        InitRemote();
        mRemoteData = data;
        ResourceManager.CreateTypePool(PoolSize, static () => new SceneObject(nameof(RemoteEffect), ResourceManager.Instance.Object, false).AddComponent<RemoteController>(),
            static controller => controller.Pop(), static controller => controller.Push());
        mRemoteController = ResourceManager.PopType<RemoteController>();
        mRemoteController.SetEffect(this);
        mRemoteController.Object.SetActive(true);
    }

    /// <summary>Gives the projectile back.</summary>
    public void InitRemote()
    {
        if (mRemoteController is { } controller && controller != null)
        {
            controller.Object.SetActive(false);
            ResourceManager.PushType(controller);
        }
        mRemoteController = null;
        mRemoteData = null;
        isPlaying = false;
    }

    public virtual void Play() => isPlaying = true;

    /// <summary>Where the projectile has got to, its impact shows.</summary>
    public virtual void OnStop()
    {
        if (mRemoteController is { } controller && controller != null && mRemoteData?.linkEffects is [{ linkEffectType: not eLinkEffectType.None }, ..] links)
        {
            foreach (var link in links)
            {
                if (link.linkEffectType == eLinkEffectType.Play)
                    EffectManager.PlayEffect(link.linkEffectID, controller.Object);
            }
        }
        Delete();
    }

    public virtual void Delete() => InitRemote();
}
