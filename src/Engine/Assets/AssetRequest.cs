namespace Engine;

/// <summary>An asset on its way from another thread.</summary>
public sealed class AssetRequest<T> : IWaitable where T : Asset
{
    readonly Task<T?> _task;

    internal AssetRequest(Func<T?> load) => _task = AssetReading.Start(load);

    public bool IsDone => _task.IsCompleted;
    public float Progress => IsDone ? 1 : 0;
    /// <summary>The asset, or null when there is none. Waits when it is asked early.</summary>
    public T? Asset => _task.GetAwaiter().GetResult();
}
