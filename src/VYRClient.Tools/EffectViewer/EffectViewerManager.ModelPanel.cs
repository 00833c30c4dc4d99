using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The left column with models, animations and skills, and the list that opens beside it.</summary>
public partial class EffectViewerManager
{
    const float GroupGap = 12;

    static readonly (string Name, string Prefix)[] ModelKinds = [("PC", "p_"), ("Monster", "m_"), ("NPC", "n_"), ("Object", "o_"), ("Pet", "pet_")];
    static readonly eAniTrigger[][] PlainAnimations =
    [
        [eAniTrigger.Idle, eAniTrigger.Spawn, eAniTrigger.StandUp, eAniTrigger.Groggy, eAniTrigger.KnockBack, eAniTrigger.KnockDown],
        [eAniTrigger.Action, eAniTrigger.Hit, eAniTrigger.WeaponIn, eAniTrigger.WeaponOut, eAniTrigger.Jump, eAniTrigger.Interaction],
    ];

    /// <summary>The position of the next control in the left column.</summary>
    Rect _modelRect;
    Rect _leftButtonsRect, _leftButtonScrollRect;
    Vector2 _leftButtonsScrollPosition, scrollPosition;
    bool showModelList, showSkillList;
    string showModelType = "p_";
    int showSkillIndex;

    void DrawLeftColumn()
    {
        var view = new Rect(0, 0, _rectButton.Width + Gui.ScrollbarWidth + 1, Screen.Height);
        // The last frame's size, because the controls are not drawn yet.
        var content = _leftButtonsRect;
        _leftButtonScrollRect = view;
        Gui.Box(view with { Height = content.Height }, "");
        _leftButtonsScrollPosition = Gui.BeginScrollView(view, _leftButtonsScrollPosition, content);
        _modelRect = _rectButton;
        foreach (var (name, prefix) in ModelKinds)
        {
            if (!Button(NextRow(), $"{name} Model List >"))
                continue;
            var isOpen = showModelList && showModelType == prefix;
            showSkillList = false;
            showModelList = !isOpen;
            showModelType = prefix;
        }
        if (Model is { } model)
            DrawModelControls(model);
        // Each control has moved _modelRect down, so its Y is the total height.
        _leftButtonsRect = new Rect(0, 0, _rectButton.Width, _modelRect.Y);
        Gui.EndScrollView();
    }

    void DrawModelControls(ModelBase model)
    {
        if (Button(NextRow(), "모델 삭제"))
        {
            DeleteModel();
            return;
        }
        var half = NextRow() with { Width = _rectButton.Width / 2 };
        strTargetModelId = Gui.TextField(half, strTargetModelId, Appearance.Field);
        if (Button(half with { X = half.Right }, "타겟모델 로드") && strTargetModelId != $"{targetModelId}")
        {
            if (int.TryParse(strTargetModelId, out var id) && LoadTargetModel(id))
                targetModelId = id;
            strTargetModelId = $"{targetModelId}";
        }
        showTargetModel = Gui.Toggle(NextRow(), showTargetModel, "타겟 모델 보이기", Appearance.Button);
        if (!showTargetModel)
            DeactiveAllTargetModel();
        // Models without a ModelController are pets.
        if (!IsUseModelController(model.Name))
            DrawPetPanel();
        else if (Character is { } character && Attacks is { } attacks)
            DrawCharacterPanel(character, attacks);
    }

    void DrawPetPanel()
    {
        AniButton(eAniTrigger.Spawn);
        AniButton(eAniTrigger.Idle);
        AniButton(eAniTrigger.Wait);
        AniButton(eAniTrigger.SpeedNormal, "Run");
    }

    void DrawCharacterPanel(ModelController character, AttackParam attacks)
    {
        for (var attack = eAniTrigger.Attack1; attack <= eAniTrigger.Attack8; attack++)
        {
            var (hitMs, secondHitDelayMs, projectile) = AttackOf(attacks, attack);
            // Set in each frame, because the user can toggle isAwaken and extendWeapon.
            character.SetNormalAniStateBehaviourInfo(attack, hitMs * 0.001f, attacks.GetNormalAttackEffectId((eActionType)ActionOf(attack), isAwaken),
                projectile, secondHitDelayMs * 0.001f);
            AniButton(attack);
        }
        Skip(_sequenceAniPlay.Draw(new Vector2(0, _modelRect.Y), _leftButtonScrollRect.Width) + GroupGap);
        foreach (var group in PlainAnimations)
        {
            foreach (var trigger in group)
                AniButton(trigger);
            Skip(GroupGap);
        }
        AniButton(eAniTrigger.StateNormal, extendWeapon ? "StateNormal(On)" : "StateNormal(Off)");
        // The last arguments are run and battle, each 0 or 1.
        AniButton(eAniTrigger.SpeedNormal, "RUN", 1, 0);
        AniButton(eAniTrigger.SpeedNormal, "RUNBATTLE", 1, 1);
        AniButton(eAniTrigger.SpeedNormal, "WALK", 0, 0);
        AniButton(eAniTrigger.SpeedNormal, "WALKBATTLE", 0, 1);
        Skip(GroupGap);
        // The last argument selects the kind of death.
        AniButton(eAniTrigger.Dead, "Dead1", 1);
        AniButton(eAniTrigger.Dead, "Dead2", 2);
        AniButton(eAniTrigger.Dead, "KnockDead", 10);
        // The last argument is 1 in the battle stance, otherwise 0.
        AniButton(eAniTrigger.Wait, "WAIT", 0);
        AniButton(eAniTrigger.Wait, "WAITBATTLE", 1);
        if (Button(NextRow(), isAwaken ? "각성(o)" : "각성(x)"))
            ToggleAwakenClassState(character);
        if (Button(NextRow(), "ShowAllAniClips"))
            _console.AddMessage(string.Join(", ", character.skillOverrideAniInfos.Concat(character.actionOverrideAniInfos).Select(static clip => clip.clipNamed)));
        if (skillSeqList.Count > 0)
            DrawSkillRows();
    }

    void DrawSkillRows()
    {
        Skip(GroupGap);
        if (Button(NextRow(), $"Character({charId}) ▶"))
        {
            // Needs no upper limit: if modelIndex is too high, LoadSkillAni resets it to 0.
            modelIndex++;
            LoadSkillAni(isAwaken);
        }
        for (var index = 0; index < skillSlot.Length; index++)
        {
            var row = NextRow();
            if (Gui.Button(row with { Width = row.Width - RowStep }, $"{index} : {GetSkillSeqName(skillSlot[index])}", Appearance.ListButton))
            {
                AddMessageOfOnPlayAniBtn(RowTriggers[index]);
                var isPlaying = coPlaySkillSeq is { IsDone: false };
                if (!isPlaying)
                    coPlaySkillSeq = StartCoroutine(CoPlaySkillSeq(RowTriggers[index], index, extendWeapon));
            }
            if (Button(row with { X = row.Right - row.Height, Width = row.Height }, ">"))
            {
                showModelList = false;
                showSkillList = !showSkillList;
                showSkillIndex = index;
            }
        }
        toggleShowSkillScope = Gui.Toggle(NextRow(), toggleShowSkillScope, "스킬 범위 보이기", Appearance.Button);
    }

    /// <summary>Draws a button that plays an animation, and an "S" button that adds it to the sequence.</summary>
    /// <param name="arg1">the trigger's first argument, for example the kind of death for Dead: see <see cref="OnPlayAnimationButton"/></param>
    void AniButton(eAniTrigger trigger, string? label = null, int arg1 = 0, int arg2 = 0)
    {
        var attack = ActionOf(trigger);
        var half = _rectButton.Width / 2;
        var isInLeftColumn = attack % 2 == 1;
        Rect cell;
        if (attack == 0)
            cell = NextRow();
        // Does not call NextRow, because the next attack is drawn in the same row.
        else if (isInLeftColumn)
            cell = _modelRect with { Width = half };
        else
            cell = NextRow() with { X = half, Width = half };
        Gui.Enabled = !_sequenceAniPlay.playing;
        if (Button(cell with { Width = cell.Height }, "S"))
            _sequenceAniPlay.AddAniPlayUnit(new(trigger, arg1, arg2));
        Gui.Enabled = true;
        // While the sequence plays, this button ignores clicks, but does not turn grey.
        var isPressed = Button(cell with { X = cell.X + cell.Height, Width = cell.Width - cell.Height }, label ?? NameOf(trigger));
        if (isPressed && !_sequenceAniPlay.playing)
            OnPlayAnimationButton(trigger, arg1, arg2);
    }

    void DrawSideList()
    {
        var view = new Rect(_leftButtonScrollRect.Right, 0, ListWidth, Screen.Height);
        if (showSkillList && Pick(view, ref scrollPosition, skillSeqList.GetValueOrDefault(showSkillIndex) ?? [], GetSkillSeqName) is { } skill)
        {
            UpdateSkillAni(GetSkillSeqName(skill));
            showSkillList = false;
        }
        if (!showModelList)
            return;
        // showModelType is the prefix of the models' names, such as "m_" for monsters.
        IEnumerable<ModelDataBase> rows = IsPet(showModelType)
            ? modelPetDatas
            : modelDatas.Where(row => row.ModelingName.StartsWith(showModelType, StringComparison.Ordinal));
        ModelDataBase[] models = [.. rows.DistinctBy(static row => (row.modelId, row.ModelingName))];
        var picked = Pick(view, ref scrollPosition, models, static row => $"{row.modelId}.{row.ModelingName}");
        if (picked is null)
            return;
        LoadModel(picked.modelId);
        showModelList = false;
    }

    Rect NextRow()
    {
        var row = _modelRect;
        Skip(RowStep);
        return row;
    }

    void Skip(float height) => _modelRect = _modelRect with { Y = _modelRect.Y + height };
}
