/*
 * Binds a panel to one character at a time and follows that character's events. SetIndex finds
 * most of the widgets and should run before InitCharacter, which drops the former character,
 * subscribes to the new one and draws everything once. After that, OnStat redraws only what an
 * event names, and OnTargetEnable handles spawning and death. A panel bound to a character other
 * than the player's own also becomes the static target, through which SetHUDTargetHP reaches it.
 * Disabling the panel unbinds it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a character's name, HP, level and experience. Skips widgets that the panel lacks.</summary>
public sealed class UIWidgetCharacterStatus : Component
{
    /// <summary>First level whose experience is shown with up to four decimals instead of two.</summary>
    const int SlowLevel = 60;

    public TextureWidget? characterPortrait;
    public TweenAlpha? spriteDeadTween;
    public Label? characterName, labelHP, labelLevel, labelLevel_party, labelExpPercent, labelDmg, labelDef;
    public ProgressBar? progressHP, progressExp;
    public Sprite? targetedEnemy, targetedMonster, spriteLeader, classIcon, spriteThumbExp;
    public bool isShowLv = true;

    static UIWidgetCharacterStatus? _targeted;

    readonly ZCCRef _zccRef = new();
    /// <summary>
    /// Experience needed for the next level, and the total at which the current level starts. Both
    /// are cached for lastLevel.
    /// </summary>
    long nextLevelExp, curLevelAccExp;
    /// <summary>
    /// Starts at -1 so that the first UpdateExp sees a different level and loads both values.
    /// </summary>
    short lastLevel = -1;

    /// <summary>The panel that shows the player's target; null without a target.</summary>
    public static UIWidgetCharacterStatus? targeted => _targeted;

    public ZoneCharacterControl? zcc => _zccRef.Get();

    /// <summary>Updates the HP in the target's panel if <paramref name="damaged"/> is the current target.</summary>
    public static void SetHUDTargetHP(ZoneCharacterControl damaged, int hp)
    {
        // Characters are matched by zId, not by reference. The HP comes from the caller, the
        // maximum from the bound character.
        if (targeted != null && targeted.zcc is { } shown && shown.GetCharacterAi().zId == damaged.GetCharacterAi().zId)
            targeted.SetHP(hp);
    }

    /// <summary>Finds the panel's widgets by their keys, such as lbl_name1 for an <paramref name="index"/> of 1.</summary>
    public void SetIndex(int index)
    {
        // Includes inactive children, so that widgets hidden at this moment are found too. A
        // missing key leaves its field null, which Write, Fill and Show skip.
        var children = Object.AllInChildren<UIEventObject>(inactiveToo: true);
        characterPortrait = Child<TextureWidget>($"spr_icon{index}");
        spriteDeadTween = Child<TweenAlpha>($"spr_icon{index}");
        characterName = Child<Label>($"lbl_name{index}");
        progressHP = Child<ProgressBar>($"pgr_Hp{index}");
        labelHP = Child<Label>($"lbl_hp{index}");
        labelLevel = Child<Label>($"lbl_level{index}");
        labelLevel_party = Child<Label>("lbl_level_party");
        spriteLeader = Child<Sprite>($"spr_leader{index}");

        T? Child<T>(string key) where T : Component => children.Find(child => child.EventKey == key) is { } found ? found.GetComponent<T>() : null;
    }

    /// <summary>Binds the panel to a character. Null hides the panel.</summary>
    public void InitCharacter(ZoneCharacterControl? character)
    {
        // Must come first: otherwise the former character would go on updating this panel, and
        // binding the same one twice would subscribe each handler twice.
        Unbind();
        Object.SetActive(character != null);
        // A character without stat data keeps the panel visible, but with placeholders and no
        // subscription.
        if (character == null || character.GetCharacterAi().GetCharacterStatData() is null)
        {
            ShowNobody();
            return;
        }
        _zccRef.Set(character);
        character.UpdateStatEvent += OnStat;
        character.AliveEvent += OnTargetEnable;
        var ai = character.GetCharacterAi();
        if (classIcon != null)
            classIcon.SpriteName = CharacterUtil.GetCharacterClassIcon(ai.characterClass);
        if (characterPortrait != null && CharacterUtil.GetCharacterFace(ai.charId, ai.styleId) is { Length: > 0 } face)
            characterPortrait.MainTexture = UIResources.Load<Texture>(string.Format(UIName.PATH_COMMON, face));
        ShowName();
        // The events report only later changes, so the current values are drawn once here. The
        // handler reads the character from _zccRef, which must be set by now.
        OnStat(eStatEvent.All);
        ShowDead(ai.IsDead());
        ShowLeader();
        if (!character.IsMyPC)
            _targeted = this; // SetHUDTargetHP updates this panel at each hit
        Show(progressHP, character.IsShowHpUI());
        Show(labelHP, character.IsShowHpUI());
    }

    /// <summary>
    /// Users have a custom name, others a localized one from their stat data. A null result becomes
    /// an empty text in Write.
    /// </summary>
    public static string? NameOf(ZoneCharacterControl character) =>
        character.GetCharacterAi().IsUser() ? character.GetCustomName() : Localization.Get(character.GetCharacterAi().GetCharacterStatData()?.Base?.name);

    /// <summary>
    /// Without a bound character the pattern fails and the mark is hidden.
    /// </summary>
    public void ShowLeader() => Show(spriteLeader, zcc is { } character && PartyManager.Instance.IsPartyMaster(character.GetCharacterAi().GetName()));

    public void ShowName()
    {
        if (zcc is { } character)
            Write(characterName, NameOf(character));
    }

    public void SetHP(int hp)
    {
        if (zcc is { } character)
            ShowHP(hp, character.GetCharacterAi().GetMaxHP());
    }

    /// <summary>
    /// Enabling the panel again does not restore the binding; InitCharacter has to be called again.
    /// </summary>
    protected override void OnDisabled() => Unbind();

    static void Write(Label? label, string? text)
    {
        if (label != null)
            label.Text = text ?? "";
    }

    static void Fill(ProgressBar? bar, float fraction)
    {
        if (bar != null)
            bar.Value = fraction;
    }

    static void Show(Component? part, bool isShow)
    {
        if (part != null)
            part.Object.SetActive(isShow);
    }

    void Unbind()
    {
        // The character is reached through _zccRef, so its handlers must be removed before the
        // reference is reset.
        if (zcc is { } character)
        {
            character.UpdateStatEvent -= OnStat;
            character.AliveEvent -= OnTargetEnable;
        }
        _zccRef.Reset();
        // Clears the target only if it is this panel, so that unbinding another panel leaves the
        // target alone.
        if (_targeted == this)
            _targeted = null;
        // Hides both marks, which are unused, in case the panel contains them.
        Show(targetedEnemy, false);
        Show(targetedMonster, false);
    }

    /// <summary>Clears the panel: shows placeholder texts and full bars.</summary>
    void ShowNobody()
    {
        if (characterPortrait != null)
            characterPortrait.MainTexture = null;
        Write(characterName, " ");
        Write(labelHP, "0/0");
        Write(labelExpPercent, "0/0");
        Fill(progressHP, 1);
        Fill(progressExp, 1);
        Show(spriteLeader, false);
    }

    /// <summary>
    /// All passes every test below and redraws the whole set; a single stat redraws its own part.
    /// </summary>
    void OnStat(eStatEvent stat)
    {
        if (zcc is not { } character)
            return;
        var ai = character.GetCharacterAi();
        if (stat is eStatEvent.All or eStatEvent.HP)
            UpdateHP(ai);
        if (stat is eStatEvent.All or eStatEvent.Level)
            UpdateLevel(ai);
        if (stat is eStatEvent.All or eStatEvent.Exp)
            UpdateExp(ai);
        if (stat is eStatEvent.All or eStatEvent.Stat)
            UpdateStat(ai);
    }

    void UpdateHP(CharacterAi ai) => ShowHP(ai.GetCurrentHP(), ai.GetMaxHP());

    void ShowHP(int hp, int maxHP)
    {
        // The cast prevents integer division: 50 of 200 HP gives 0.25, not 0. A maximum of 0 gives
        // an empty bar, which OnTargetEnable relies on.
        Fill(progressHP, maxHP > 0 ? (float)hp / maxHP : 0);
        Write(labelHP, $"{hp}/{maxHP}");
    }

    void UpdateLevel(CharacterAi ai)
    {
        var text = isShowLv ? $"Lv.{ai.level}" : $"{ai.level}";
        Write(labelLevel, text);
        Write(labelLevel_party, text);
    }

    void UpdateStat(CharacterAi ai)
    {
        if (labelDmg != null)
            labelDmg.Text = $"{ai.SimulDmg()}";
        if (labelDef != null)
            labelDef.Text = $"{ai.CalcDef(eCreatureType.None)}";
    }

    void UpdateExp(CharacterAi ai)
    {
        // Experience is drawn only in panels that have both the bar and the label.
        if (progressExp == null || labelExpPercent == null)
            return;
        // Looks the values up only when the level changes. At level 10 this asks for GetExp(11)
        // and GetExpAcc(10); if they are 2000 and 1000, a total of 1500 gives (1500 - 1000) / 2000
        // = 0.25, shown as 25%.
        if (ai.level != lastLevel)
        {
            lastLevel = ai.level;
            nextLevelExp = DataManager.Instance.GetExp((short)(lastLevel + 1));
            curLevelAccExp = DataManager.Instance.GetExpAcc(lastLevel);
        }
        // Fills the bar at the maximum level, where nextLevelExp is 0.
        var ratio = nextLevelExp > 0 ? Math.Max(0, (float)(ai.exp - curLevelAccExp) / nextLevelExp) : 1;
        progressExp.Value = ratio;
        // A ratio of 0.123456 reads 12.35% below SlowLevel and 12.3456% from that level on, so
        // that small gains stay visible.
        labelExpPercent.Text = lastLevel >= SlowLevel ? $"{ratio * 100:0.####}%" : $"{ratio * 100:0.##}%";
    }

    /// <summary>Updates the panel when its character spawns or dies.</summary>
    void OnTargetEnable(eAliveEvent aliveEvent)
    {
        // Other alive events leave the portrait as it is.
        if (aliveEvent is eAliveEvent.Spawn or eAliveEvent.Respawn or eAliveEvent.Dead)
            ShowDead(aliveEvent == eAliveEvent.Dead);
        if (aliveEvent == eAliveEvent.Dead)
            ShowHP(hp: 0, maxHP: 0); // an empty bar with the text "0/0"
    }

    void ShowDead(bool isDead)
    {
        // Plays forward at death and backward otherwise, so a respawn reverses the change made at
        // death.
        if (spriteDeadTween != null)
            spriteDeadTween.Play(forward: isDead);
    }
}
