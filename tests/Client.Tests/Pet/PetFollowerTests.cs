/*
 * Checks how a summoned pet's model follows its owner in the client: running, teleporting,
 * changing height, going ahead on a path and surviving a zone change. Pets come either from the
 * server, through a summon or a status effect, or from a direct call of CreatePet, which needs no
 * owned pet or scroll. Models load over several frames, so a test calls AwaitPet before it moves a
 * pet or measures its distance.
 */
using System.Numerics;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class PetFollowerTests : PetGame
{
    static List<ZonePetControl> Followers => ResourceManager.PetObjects!.Object.AllInChildren<ZonePetControl>();
    static float Gap => Vector3.Distance(Me.Zpc!.Transform.Position, Me.Transform.Position);

    [Fact]
    public void Only_the_last_summoned_pet_follows_the_hero_into_the_next_zone()
    {
        Enter();
        Stage.GivePet(Fox);
        Stage.GivePet(Cat);
        // Two of the three scrolls are used, one for each pet, so one is left when the repeated
        // requests are sent.
        var scrolls = Stage.Give(Scroll, 3)!;
        OpenPets();
        Click("btn_summon");
        AwaitPet("t_fox");
        Assert.False(UIManager.IsShown<WindowPet>());
        Assert.Equal(VYRExtensions.idxLayerCharacterMesh, Me.Zpc!.Model!.Object.Layer);

        // The item request names no pet, so registering the cat first is what decides which pet
        // the scroll summons.
        Send(new CS_PetRegister { petId = Cat });
        Send(new CS_ItemUse { useItem_mId = scrolls.mId, useItemCount = 1 });
        AwaitPet("t_cat");
        Assert.Single(Followers);
        // A pet that is already summoned uses no second scroll.
        Send(new CS_ItemUse { useItem_mId = scrolls.mId, useItemCount = 1 });
        Send(new CS_PetSummon { petId = Cat });
        Assert.Equal(1, Held(scrolls).count);
        AssertSamePets();

        Play(Stage.Travel(Meadow));
        AwaitPet("t_cat");
        AssertSamePets();
    }

    /// <summary>
    /// From 10 away the pet has 240 frames to run. From 45 away it has only two, too few to run the
    /// distance, so it must have teleported to end up 1.9 to 2.3 from its owner.
    /// </summary>
    [Theory]
    [InlineData(10, 240)]
    [InlineData(45, 2)]
    public void A_pet_runs_to_its_owner_or_teleports_if_far_away(float behind, int frames)
    {
        Enter();
        Me.CreatePet(Owl, debug: false);
        AwaitPet("t_owl");
        Me.Zpc!.Transform.Position = Me.Transform.Position + new Vector3(behind, 0, 0);
        Frames(frames);
        Assert.InRange(Gap, 1.9f, 2.3f);
    }

    [Fact]
    public void A_high_grade_pet_leaves_a_trail_while_it_runs()
    {
        const int stars = 12231;
        Enter();
        Me.CreatePet(StarDragon, debug: false);
        AwaitPet("t_stardragon");
        Frames(30);
        Assert.DoesNotContain(stars, EffectManager.PlayingIds);
        Me.Zpc!.Transform.Position = Me.Transform.Position + new Vector3(10, 0, 0);
        Until(() => EffectManager.PlayingIds.Contains(stars));
        Frames(240);
        Assert.DoesNotContain(stars, EffectManager.PlayingIds);
    }

    [Fact]
    public void A_pet_below_the_ground_rises_to_the_height_of_its_standing_owner()
    {
        Enter();
        Me.CreatePet(Fox, debug: false);
        AwaitPet("t_fox");
        Me.Zpc!.Transform.Position -= new Vector3(0, 1.5f, 0);
        Frames(2);
        Assert.InRange(Me.Zpc!.Transform.Position.Y - Me.Transform.Position.Y, -0.3f, 0.3f);
    }

    [Fact]
    public void A_pet_removed_while_loading_is_reused_without_its_old_model()
    {
        Enter();
        Me.CreatePet(Fox, debug: false);
        var first = Me.Zpc!;
        // No frame has passed since CreatePet, so the fox is removed before its model is awaited.
        // The second call checks that removing twice does no harm.
        first.RemovePet();
        first.RemovePet();
        Me.CreatePet(Cat, debug: false);
        AwaitPet("t_cat");
        // These frames give a late fox model time to turn up beside the cat, which the count of
        // models would reveal.
        Frames(10);
        Assert.Single(Assert.Single(Followers).Object.AllInChildren<PetModelController>(true));
    }

    [Fact]
    public void Only_the_heros_own_pet_runs_ahead_along_the_shown_path()
    {
        Enter();
        var other = Stage.Bot("Keeper").Player;
        // The other player's pet is summoned on the server, so that the client shows it as it
        // would any stranger's pet.
        Stage.Run(() => LocalServer.StatusEffects.Apply(other.Actor, DataManager.Instance.GetPetData(Cat)!.summonStatusEffect));
        Me.CreatePet(Owl, debug: false);
        AwaitPet("t_owl");
        Until(() => Followers.Count(follower => follower.Model != null) == 2);
        var path = PathFindingManager.Instance;
        path.targetLocomotion = Me.GetLocomotion();
        path.Enabled = false;
        // With a point 12 ahead of the hero, the hero's pet must run 9 to 11 in front, while the
        // other pet stays within 2.3 of its own owner.
        path.frontPos = Me.Transform.Position + new Vector3(12, 0, 0);
        Frames(240);
        Assert.InRange(Gap, 9, 11);
        Assert.InRange(Vector3.Distance(Shown(other.Actor).Zpc!.Transform.Position, Shown(other.Actor).Transform.Position), 0, 2.3f);
    }

    /// <summary>
    /// The model is null until it has loaded, and its name must begin with the given prefix, so the
    /// model of an earlier pet does not end the wait.
    /// </summary>
    void AwaitPet(string model) => Until(() => Me.Zpc != null && Me.Zpc.Model != null && Me.Zpc.Model.Object.Name.StartsWith(model));
}
