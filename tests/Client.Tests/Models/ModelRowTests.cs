/*
 * Runs through the model, skill, costume and mount tables and checks each row on a live model, so
 * a new row without a template or clip fails here. Most tests build models with Take, give an
 * order, let a few frames pass and compare the animator's state or clip. Expected values are
 * mostly paired with an id, so that a failure names the row at fault.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks that every row of the model tables has a template, and the clips that its actions need.</summary>
public sealed class ModelRowTests : ModelGame
{
    [Fact]
    public void Every_character_model_can_stand_run_attack_die_and_revive()
    {
        var models = Tables.loaderModel.GetModelDatas().Where(row => row.modelType != eModelType.Object).Select(row => Take(row.modelId)).ToList();
        All(_ => { }, 0.1f, eAniTrigger.Wait);
        All(model => model.AnimateMove(4), 0.1f, eAniTrigger.SpeedNormal);
        All(model => model.AnimateMove(0), 0.1f, eAniTrigger.Wait);
        All(model => model.PlayAniTrigger(eAniTrigger.Attack1), 0.1f, eAniTrigger.Attack1);
        // Gives no order: within 1.2 s the attack must run out and lead back to waiting by itself.
        All(_ => { }, 1.2f, eAniTrigger.Wait);
        // Models with a knock-down death take the value 10, the others 1. Both must count as dead.
        All(model => model.PlayAniInt(eAniTrigger.Dead, model.hasKnockDead ? 10 : 1), 0.1f, eAniTrigger.Dead);
        // A hit on a dead model must not bring it out of the dead state.
        All(model => model.ApplyHitAnimation(1), 0.1f, eAniTrigger.Dead);
        All(model => model.PlayAniInt(eAniTrigger.Dead, 0), 0.1f, eAniTrigger.Wait);

        // Gives the order to all models, lets time pass once for all of them together, then checks
        // each. The id stands on both sides only to show up in the failure message.
        void All(Action<ModelController> order, float seconds, eAniTrigger expected)
        {
            models.ForEach(order);
            Seconds(seconds, 0.05f);
            Assert.All(models, model => Assert.Equal((model.GetModelId(), expected), (model.GetModelId(), model.GetCurAniTrigger())));
        }
    }

    [Fact]
    public void Every_skill_has_a_clip_of_matching_length_on_its_users_model()
    {
        // Each hero has eleven skills of its own and shares 901: hero 2 uses 201 to 211 and 901.
        var users = Enumerable.Range(1, 4).SelectMany(hero => Enumerable.Range(1, 11).Select(skill => (Model: hero, Skill: hero * 100 + skill)).Append((Model: hero, Skill: 901)));
        // Tries the ids 1001 to 1099. OfType drops ids without a row, and a monster without a
        // default skill group adds nothing.
        var monsters = Enumerable.Range(1001, 99).Select(Tables.GetCharacterStatData).OfType<CharacterStatData>().SelectMany(monster =>
            (Tables.loaderSkillGroup.GetMonsterDefaultSkillGroup(monster.GetSkillGroup()) ?? []).Select(row => (Model: monster.Base!.modelId, Skill: (int)row.skillId)));
        // Without this, a lookup that found no monsters would go unnoticed, since the loop would
        // simply have less to do.
        Assert.NotEmpty(monsters);
        foreach (var (modelId, skill) in users.Concat(monsters).Distinct().Select(use => (use.Model, Skill(use.Skill))))
        {
            // Skills in a slot without an animation have no clip to check.
            if (!skill.skillSlot.ConvertSlotToAni(out var trigger))
                continue;
            var model = Take(modelId);
            // Loads synchronously, because the trigger on the next line needs the clip at once.
            model.LoadSkill(skill, callback: null, useAsync: false, extendWeapon: false);
            model.PlayAniTrigger(trigger);
            Frames(2);
            Assert.Equal((modelId, skill.units[0].clipData!.name), (modelId, Clip(model)));
            Assert.Equal(skill.EndTimeSec, model.comAnimator!.CurrentClip!.Length, 0.04f);
            model.DeleteModel();
        }
    }

    [Theory]
    [InlineData(1, false, "FootL")]
    [InlineData(2, true, "FootL")]
    [InlineData(4, true, "FootL")]
    [InlineData(513, false, "FootL")]
    [InlineData(104, true, "FootL")]
    [InlineData(208, false, "FootL")]
    [InlineData(Wolf, true, "FootBL")]
    [InlineData(108, true, "FootAL")]
    public void Feet_do_not_slide_on_the_ground_while_walking_or_running(int modelId, bool runs, string foot)
    {
        var model = Take(modelId);
        var row = Tables.GetModelData(modelId)!;
        var speed = runs ? row.runSpeed : row.walkSpeed;
        model.SetRunMove(runs);
        model.AnimateMove(speed);
        // Lets the change from standing to the gait finish, so that only the steady cycle is
        // measured.
        Seconds(0.5f);
        var places = new List<Vector3>();
        // Samples the foot for one second in steps of 1/120 s.
        for (var i = 0; i < 120; i++)
        {
            Frames(1, 1 / 120f);
            places.Add(model.FindBone(foot)!.Position);
        }
        // A foot within 0.015 of its lowest height counts as standing on the ground.
        var ground = places.Min(place => place.Y) + 0.015f;
        // The model stays in place, so a standing foot moves backwards at the speed of the gait. A
        // step of 0.05 between two samples makes 0.05 * 120 = 6 per second.
        var paces = places.Zip(places.Skip(1)).Where(step => step.First.Y < ground && step.Second.Y < ground)
            .Select(step => (step.First.Z - step.Second.Z) * 120).Order().ToList();
        // The median is robust against the moments of touching down and lifting off. At a speed of
        // 4 it must lie between 3.4 and 4.6.
        Assert.InRange(paces[paces.Count / 2], speed * 0.85f, speed * 1.15f);
    }

    [Fact]
    public void Heroes_make_every_gesture_and_dance_until_they_move()
    {
        var hero = Take(Archer);
        var shown = new HashSet<string>();
        for (var gesture = eSocialActionType.Greet; gesture < eSocialActionType.__MAX__; gesture++)
        {
            hero.PlaySocialAni(gesture);
            Frames(3);
            Assert.Equal(eAniTrigger.Action, hero.GetCurAniTrigger());
            // Add returns false for a clip that an earlier gesture already showed.
            Assert.True(shown.Add(Clip(hero)), $"{gesture} looks like another gesture");
        }
        // The odd spelling checks that the name is matched regardless of case; after 7 s the dance
        // must still go on, since only moving ends it.
        hero.PlaySocialAni("dAnCe");
        Seconds(7, 0.1f);
        Assert.Equal("dance", Clip(hero));
        hero.AnimateMove(6);
        Frames(2);
        Assert.Equal(eAniTrigger.SpeedNormal, hero.GetCurAniTrigger());
    }

    [Fact]
    public void Every_costume_has_a_model_of_the_class_that_wears_it()
    {
        // Item ids are the group times 100, from 150100 to 153900. Of the 39 groups, 36 must have
        // a row.
        var costumes = Enumerable.Range(1501, 39).Select(group => Tables.loaderItem.FindItemData(group * 100)).OfType<ItemData>().ToList();
        Assert.Equal(36, costumes.Count);
        // The class is a bit mask, and the subtraction binds before the shift: an attackParamId1
        // of 3 gives 1 << 2 = 4.
        Assert.All(costumes, costume => Assert.Equal(costume.equipClassType, 1 << ((PlayerModelData)Tables.GetModelData(costume.modelId)!).attackParamId1 - 1));
    }

    [Fact]
    public void Every_mount_carries_a_rider_and_every_pet_runs()
    {
        foreach (var id in Tables.loaderHorseModel.GetHorseModelDataDic()!.Keys)
        {
            var mount = TakeMount(id);
            var rider = Take(ModelData._DUMMY_MODEL_ID_);
            rider.PlayRideAnimation(mount, callback: null);
            mount.AnimateMove(9);
            Frames(3);
            Assert.Equal((eAniTrigger.SpeedNormal, eAniTrigger.IsRide, "Saddle"), (mount.GetCurAniTrigger(), rider.GetCurAniTrigger(), rider.Transform.Parent!.Name));
        }
        var pets = Tables.loaderModel.GetModelPetDatas().Select(Take<PetModelController>).ToList();
        pets.ForEach(pet => pet.PlayAniSetMoveSpeed(1));
        Frames(2);
        Assert.All(pets, pet => Assert.Equal(eAniTrigger.SpeedNormal, pet.GetCurAniTrigger()));
    }

    [Fact]
    public void Every_object_model_loads_and_the_gate_opens_and_closes()
    {
        // ToList takes every object model before Find picks the gate, so a row without a template
        // fails here.
        var gate = Tables.loaderModel.GetModelDatas().Where(row => row.modelType == eModelType.Object).Select(row => Take(row.modelId)).ToList()
            .Find(model => model.GetModelId() == 307)!;
        var door = gate.GetComponent<AnimationController>()!;
        var bars = gate.FindBone("Portcullis")!;
        // A smooth change must show the bars on their way after 0.8 s and fully raised after 2.3
        // s; without smoothing they are down one frame later.
        door.PlayBase(1, smooth: true);
        Seconds(0.8f);
        Assert.InRange(bars.LocalPosition.Y, 0.5f, 2.8f);
        Seconds(1.5f);
        Assert.True(bars.LocalPosition.Y > 3);
        door.PlayBase(0, smooth: false);
        Frames(1);
        Assert.Equal(0, bars.LocalPosition.Y);
    }

    [Fact]
    public void The_placeholder_model_is_visible_and_reports_standing_and_moving()
    {
        // Instantiates the template directly instead of using Take, so it must work without OnPop
        // and without a model id.
        var model = Engine.Assets.Load<Template>("Prefabs/Zone/SimpleModelController")!.Instantiate().GetComponent<ModelController>()!;
        Frames(1);
        Assert.NotEmpty(model.Object.GetInChildren<MeshRenderer>()!.Mesh!.Triangles);
        Assert.Equal(eAniTrigger.Wait, model.GetCurAniTrigger());
        model.AnimateMove(3);
        Frames(1);
        Assert.Equal(eAniTrigger.SpeedNormal, model.GetCurAniTrigger());
    }
}
