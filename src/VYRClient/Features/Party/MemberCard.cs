using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of cards that show a party member's HP.</summary>
public abstract class MemberCard : UICard
{
    readonly ZCCRef _linked = new();

    /// <summary>The member's data. <see cref="PartyManager"/> uses the same object.</summary>
    public CharacterDisplay? character { get; set; }

    protected ZoneCharacterControl? Live => character is not null && ZoneManager.IsInstall ? ZoneManager.Instance.FindCharacterByGuId(character.charGuId) : null;

    protected float HPRate => Live is { } live ? live.GetHPRate() : character!.currentHP / (float)Math.Max(character.maxHP, 1);

    public abstract void UpdateHP(eStatEvent statEvent);

    public void Apply(CharHPPosition report)
    {
        character!.currentHP = report.currentHP;
        character.maxHP = report.maxHP;
        character.pos = report.pos;
        UpdateHP(eStatEvent.HP);
    }

    public override void OnDisableUI() => DisconnectZcc();

    /// <summary>Unsubscribes from the member's HP changes, because OnDisableUI does not run when a hidden card is destroyed.</summary>
    protected override void OnDestroyed() => DisconnectZcc();

    protected void LinkingZCC()
    {
        DisconnectZcc();
        if (Live is not { } live)
            return;
        _linked.Set(live);
        live.UpdateStatEvent += UpdateHP;
    }

    protected void DisconnectZcc()
    {
        if (_linked.Get() is { } live)
            live.UpdateStatEvent -= UpdateHP;
        _linked.Reset();
    }
}
