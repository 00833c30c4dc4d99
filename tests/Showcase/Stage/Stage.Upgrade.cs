using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Opens the window for "enchant", "shard", "reforge" or "craft".</summary>
    [Step("upgrade")]
    public void OpenUpgrade(string work) => UIManager.Instance.ShowUI(work switch
    {
        "enchant" => UIName.WINDOW_ENCHANT,
        "shard" => UIName.WIINDOW_SHARD_ENCHANT,
        "reforge" => UIName.WIINDOW_REFORGE,
        "craft" => UIName.WINDOW_CRAFT,
        _ => throw new ArgumentException($"There is no window for {work}"),
    });
}
