namespace Engine;

/// <summary>An asset that another thread reads.</summary>
public sealed class AssetRequest<T> : IWaitable where T : Asset
{
    readonly Task<T?> _task;

    internal AssetRequest(Func<T?> load) => _task = AssetReading.Start(load);

    public bool IsDone => _task.IsCompleted;
    public float Progress => IsDone ? 1 : 0;
    /// <summary>The asset, or null if there is none. Blocks until it is read.</summary>
    public T? Asset => _task.GetAwaiter().GetResult();
}
