using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A pet's card, with a disabled icon until the player owns the pet.</summary>
public class CardPetInven : UICard
{
    /// <summary>Value for <see cref="SetCount"/> to show the number of owned copies.</summary>
    public const int CountFromPet = -1;

    static readonly string[] Marks = ["spr_equip", "spr_select", "tex_icon_on", "tex_icon_off", "tex_awaken", "tex_grade", "lbl_regist", "spr_check", "spr_black"];

    Pet? _pet;
    PetData? _petdata;

    public Pet? pet
    {
        get => _pet;
        set
        {
            _pet = value;
            petdata = value is { petId: not 0 } ? DataManager.Instance.GetPetData(value.petId) : null;
        }
    }

    public PetData? petdata
    {
        get => _petdata;
        set
        {
            _petdata = value;
            Object.SetActive(value is not null);
            SetIcon();
        }
    }

    public static CardPetInven CreatePetCard(SceneObject parent) => CardGrid.Show<CardPetInven>(parent);

    public void SetSelect(bool isSelect) => SetVisible("spr_select", isSelect);
    public void SetCheck(bool isCheck) => SetVisible("spr_check", isCheck);
    public void SetBlack(bool isShow) => SetVisible("spr_black", isShow);
    public void SetRegist(bool isShow) => SetVisible("lbl_regist", isShow);
    public void SetEquip(bool isShow) => SetVisible("spr_equip", isShow);
    public void SetAwaken(bool isAwaken) => SetVisible("tex_awaken", isAwaken);
    public void SetBg(bool isShow) => SetVisible("spr_bg", isShow);
    public void SetGrade() => this.SetGradeFrame("tex_grade", petdata is null ? "" : ItemUtil.GetItemGradeToBg(petdata.petRank));

    /// <summary>Shows the number of pets on the card, or no number if it is 0.</summary>
    public void SetCount(int count)
    {
        if (count == CountFromPet)
            count = pet?.count ?? 0;
        SetLabel("lbl_count", count > 0 ? $"{count}" : "");
    }

    public void SetIcon()
    {
        SetVisible("tex_icon_on", petdata is not null && pet is not null);
        SetVisible("tex_icon_off", petdata is not null && pet is null);
        if (petdata is not null)
            SetTexture(pet is null ? "tex_icon_off" : "tex_icon_on", PetManager.PicturePath(pet is null ? petdata.icon_disable : petdata.icon));
    }

    /// <summary>Does nothing, so that the card never plays an opening sound.</summary>
    public override void OnEnableUI() { }

    protected override void OnInit()
    {
        foreach (var mark in Marks)
            SetVisible(mark, false);
        SetLabel("lbl_count", "");
    }
}
