namespace VYRClient;

/// <summary>An overlay that leads through a sequence of scenes.</summary>
public abstract partial class SceneSequenceUi : UILock
{
    public virtual void Close() => UIManager.Instance.DeleteUI(ID);
}
