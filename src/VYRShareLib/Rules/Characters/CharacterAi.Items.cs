namespace VYRShareLib;

// Cooldowns of items, and bullets with extra damage against one race.
public partial class CharacterAi
{
    public int dungeonOpenCount, useDelayGroup;
    public float itemUseDelayTime;
    public readonly List<ItemUseDelayData> _itemUseDelayGroupList = [];

    Item? _raceDmgBulletItem;
    bool _raceDmgBulletItemOnOff;
    int _raceDmgBulletItemCount; // per shot

    public void UpdateItemDalayCoolDown(float delta)
    {
        foreach (var group in _itemUseDelayGroupList)
        {
            if (group.delayTime > 0)
                group.delayTime = MathF.Max(0, group.delayTime - delta);
        }
    }

    public Item? GetRaceDmgBulletItem() => _raceDmgBulletItem;
    public int GetRaceDmgBulletItemCount() => _raceDmgBulletItemCount;

    /// <summary>Updates the number of bullets per shot after a change of weapon.</summary>
    public void SetRaceDmgBullet(int mainWeaponItemId) => SetRaceDmgBulletCount(mainWeaponItemId);

    /// <summary>Loads bullets; null unloads them. Ignores all other items.</summary>
    public void SetRaceDmgBullet(Item? item, bool onOff, int mainWeaponItemId)
    {
        if (item != null)
        {
            var row = item.itemData ?? DataManager.Instance.GetItemData(item.itemId);
            if (row?.IsRaceDmgBullet() != true)
                return;
        }
        _raceDmgBulletItem = item;
        _raceDmgBulletItemOnOff = onOff;
        SetRaceDmgBulletCount(mainWeaponItemId); // the weapon decides how many bullets a shot uses
    }

    public void SetRaceDmgBulletCount(int mainWeaponItemId) =>
        _raceDmgBulletItemCount = mainWeaponItemId > 0 && DataManager.Instance.GetItemData(mainWeaponItemId) is { } weapon ? weapon.useBulletCount : 0;

    public bool CanUseRaceDmgBullet() => _raceDmgBulletItem?.IsDeleted() == false && _raceDmgBulletItemOnOff && _raceDmgBulletItemCount > 0;

    public void CharacterAI_ClearBRaceDmgBullet()
    {
        _raceDmgBulletItem = null;
        _raceDmgBulletItemOnOff = false;
        _raceDmgBulletItemCount = 0;
    }
}
