/*
 * Holds the stat runes in one list, which SetStatRuneList replaces as a whole, keeping the
 * caller's list itself and not a copy.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>The player's stat runes.</summary>
public partial class StatRuneManager : iContents
{
    public static StatRuneManager instance => ContentsManager.Get<StatRuneManager>(eContentsType.StatRune)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void SetStatRuneList(List<StatRune> runes) => Runes = runes;

    public List<StatRune> Runes { get; private set; } = [];
}
