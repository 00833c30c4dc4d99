using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Handles messages about gains and costs: loot and rewards, levels, points and money.
public partial class ZonePacketHandler
{
    const float GainLineSeconds = 2;

    [Packet(3055, typeof(SC_ItemObtain))]
    public void Process_SC_ITEM_OBTAIN(IPacket packet)
    {
        if (!Succeeded(packet, out SC_ItemObtain recv) && recv.result != eCommonResult.FullBackpackAndSendMail)
            return;
        var dropper = ZoneManager.IsInstall ? ZoneManager.Instance.FindCharacterByZid(recv.monsterzId) : null;
        var source = dropper != null ? dropper : ZonePlayer.OwnCharacter;
        var (position, radius) = source == null ? default : (source.Transform.Position, source.GetCharacterAi().Radius);
        RewardUtil.AddCash(recv.gainCash, updateUI: false);
        RewardUtil.AddGold(recv.gainGold, position, radius, isUseEffect: true, updateUI: false);
        RewardUtil.AddGP(recv.gainGP);
        RewardUtil.AddExp(recv.gainExp, recv.exp);
        ProcessItemObtain(recv.items, recv.gainItems, position, recv.obtainType);
        if (recv.gainSP > 0)
            GainSkillPoints(recv.gainSP, recv.totalSP);
        RewardUtil.AddMileage(recv.gainMileage, updateUI: false);
        AccountInfo.Instance.userInfo!.raidPoint += recv.gainRaidPoint;
        // Lists gained gold, and gained or lost experience, on the HUD.
        GainAlarm(recv.gainGold, recv.gainCash, recv.gainExp);
        switch (recv.obtainType)
        {
            case SC_ItemObtain.eObtainType.SkillInit:
                UIManager.Refresh<WindowSkillManager>();
                break;
            case SC_ItemObtain.eObtainType.Quest:
                UIManager.Refresh<WidgetQuestList>();
                break;
            // Skips all remaining steps if the client does not know the monster.
            case SC_ItemObtain.eObtainType.Monster when dropper == null:
                return;
            case SC_ItemObtain.eObtainType.Monster:
                OnHunted(dropper!, recv.items);
                break;
        }
        RefreshAfterObtain(recv);
        if (recv.characterId > 0)
            Awaken(recv.characterId);
    }

    /// <param name="resultItems">the changed stacks, with their new totals</param>
    /// <param name="gainItems">the gained items and their counts, as sent by the server</param>
    public static void ProcessItemObtain(List<Item>? resultItems, List<ItemIdCountPair>? gainItems, Vector3 position, SC_ItemObtain.eObtainType type)
    {
        // Compares the new totals with the bag, so it must run before AddItem.
        RewardUtil.GetNewItem(resultItems, out var gained);
        // Uses the counts that the server has sent. This changes only the clones in gained, not the bag.
        if (gained.Count == gainItems?.Count)
        {
            foreach (var (item, reported) in gained.Zip(gainItems).Where(pair => pair.First.itemId == pair.Second.itemId))
                item.count = reported.count;
        }
        if (gainItems is { Count: > 0 })
            ChatManager.Instance.OnItemObtain(gainItems);
        Inventory.AddItem(resultItems, position);
        UIReward.ProcessUI_ItemObtain(gained, gainItems, type);
        UIManager.Refresh<PopupCharacterStatus>();
        PopupInventorySalvage.RefreshShown();
    }

    [Packet(3066, typeof(SC_LevelUp))]
    public void Process_SC_LevelUp(IPacket packet)
    {
        var recv = (SC_LevelUp)packet;
        AccountInfo.Instance.GetCurrentCharaceter()!.level = (short)recv.level;
        RewardUtil.AddGP(recv.gainGP);
        RewardUtil.AddLevelUpSkill(recv.levelUpSkill);
        GainSkillPoints(recv.gainSP, recv.totalSP);
        RefreshPoints();
    }

    [Packet(3068, typeof(SC_SP_Update))]
    public void Process_SC_SP_Update(IPacket packet)
    {
        var recv = (SC_SP_Update)packet;
        GainSkillPoints(recv.gainSP, recv.totalSP);
        RefreshPoints();
    }

    [Packet(3060, typeof(SC_CurrencyUse))]
    public void Process_SC_CURRENCY_USE(IPacket packet)
    {
        var recv = (SC_CurrencyUse)packet;
        RewardUtil.Spend(recv.currencyType, recv.value);
    }

    static void GainSkillPoints(int gainSP, int totalSP)
    {
        ZonePlayer.Instance.AddSP(gainSP);
        ZonePlayer.Instance.TotalSP(totalSP);
    }

    static void RefreshPoints()
    {
        UIManager.Refresh<PopupTopbar>();
        UIManager.Refresh<PopupCharacterStatus>();
        UIManager.Refresh<PopupCharacterStatusUp>();
    }

    /// <summary>Lists gained gold, and gained or lost experience, on the HUD.</summary>
    /// <param name="gainCash">not used: the HUD does not list gained cash</param>
    static void GainAlarm(long gainGold, long gainCash, long gainExp)
    {
        if (gainGold > 0)
            Line(CardBattleResultInfo.eCardBattleResultType.Gold, gainGold);
        if (gainExp != 0)
            Line(gainExp > 0 ? CardBattleResultInfo.eCardBattleResultType.Exp : CardBattleResultInfo.eCardBattleResultType.ExpDown, gainExp);

        static void Line(CardBattleResultInfo.eCardBattleResultType type, long value) =>
            WidgetBattleResultInfo.AddInfo(new() { resultType = type, resultValue = value, fTime = GainLineSeconds });
    }

    static void OnHunted(ZoneCharacterControl dropper, List<Item> loot)
    {
        dropper.onDeadAnimationEvent = () => RewardUtil.EffectPlayDropItemToPlayer(dropper, loot);
        var prey = dropper.GetCharacterAi();
        EventManager.UnitHunt(prey.zId, prey.charId, attacker: ZonePlayer.OwnRules?.zId ?? 0, race: (int)(prey.GetCharacterStatData()?.Base?.species ?? 0), value: 1,
            prey.level, prey.GetMobGrade(), prey.parentAreaId);
    }

    static void RefreshAfterObtain(SC_ItemObtain recv)
    {
        if (recv.gainCash > 0 || recv.gainGold > 0 || recv.gainMileage > 0 || recv.gainExp != 0)
        {
            UIManager.Refresh<PopupTopbar>();
            UIManager.Refresh<PopupCharacterStatus>();
            UIManager.Refresh<WidgetHudCharacterStatus>();
        }
        if (recv.gainItems.Count > 0)
            UIManager.Refresh<WidgetHudQuickSlot>();
        if (recv.gainGP > 0)
        {
            UIManager.Refresh<PopupCharacterStatus>();
            UIManager.Refresh<PopupCharacterStatusUp>();
        }
    }

    /// <summary>Changes the character into its awakened class.</summary>
    static void Awaken(int characterId)
    {
        AccountInfo.Instance.GetCurrentCharaceter()!.characterId = characterId;
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        var isAwakened = own.GetCharacterAi().CharacterAwaken(baseCharacterId: own.GetCharacterAi().charId, awakenCharacterId: characterId);
        if (isAwakened)
        {
            UIManager.Refresh<WidgetHudSkill>();
            if (UIManager.Find<WidgetHudBtn>() is { } buttons)
                buttons.RefreshAttackBtn();
        }
        // Updates the hair of the new class. Without isForce, an unchanged helmet setting would skip this update.
        own.SetShowHelmetModel(own.IsCheckedShowHelmet(), isForce: true);
    }
}
