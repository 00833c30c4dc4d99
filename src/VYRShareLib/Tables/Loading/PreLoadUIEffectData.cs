/*
 * Lists the effects of one window; its loader keys the rows by uiName, not by the inherited id.
 */
namespace VYRShareLib;

/// <summary>The effects of a window.</summary>
[TableRecord]
public class PreLoadUIEffectData : iLoadingSceneData
{
    [Index(100)] public virtual string? uiName { get; set; }
    [Index(101), RefersTo("EffectData.id")] public virtual List<int>? effectIDs { get; set; }
}
