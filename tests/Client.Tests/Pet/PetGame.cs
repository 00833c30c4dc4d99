/*
 * Gives the pet tests their ids, access to the pet window and its result popup, and helpers that
 * act through the user interface. A typical test gives pets on the server, calls OpenPets, picks
 * cards with Choose, starts the action with Confirm and ends with AssertSamePets.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public abstract class PetGame : ItemGame
{
    protected const int Fox = 1, Cat = 2, Rabbit = 3, Owl = 7, Wolf = 8, Stag = 13, Griffin = 16, Drake = 19, StarDragon = 20;
    protected const int Scroll = 1131, WakingStone = 1132, FoxEgg = 1401;

    protected static PetManager Owned => PetManager.instance;
    protected static WindowPet Window => UIManager.Find<WindowPet>()!;
    protected static PopupPetResult Result => UIManager.Find<PopupPetResult>()!;
    /// <summary>
    /// Cards with a hidden background are left out, so the list holds only what the player sees, in
    /// the order of the window's children.
    /// </summary>
    protected static List<CardPetInven> Cards =>
        [.. Window.Object.AllInChildren<CardPetInven>().Where(card => card.Object.Name.StartsWith(nameof(CardPetInven)) && card.GetVisible("spr_bg"))];

    protected static CardPetInven Card(int petId) => Cards.Single(card => card.petdata!.id == petId);

    protected void OpenPets(WindowPet.ePetMode mode = WindowPet.ePetMode.Basic)
    {
        UIManager.Open<WindowPet>();
        PopupMenuSide.ChangeTab((int)mode);
        Pass(0.4f);
    }

    /// <summary>
    /// A repeated id presses the same card again, which is how several copies of one pet are chosen
    /// for a mix.
    /// </summary>
    protected void Choose(params int[] petIds)
    {
        foreach (var petId in petIds)
            Press(Card(petId).Object);
    }

    protected void Confirm(string button)
    {
        Click(button);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(3);
    }

    /// <summary>
    /// Sorting the facts makes the comparison independent of the order in which server and client
    /// hold the pets.
    /// </summary>
    protected void AssertSamePets()
    {
        Assert.Equal(Player.Character.Pets.Select(Facts).Order(), Owned.GetPetList().Select(Facts).Order());
        AssertBothSidesAgree();

        static (int, int, int) Facts(Pet pet) => (pet.petId, pet.count, pet.state);
    }
}
