/*
 * Answers CS_ItemWareHouse_List with the stored items; that request takes no lock, so none is
 * released.
 */
namespace VYRShareLib;

[Message(3023, 273)]
public partial class SC_ItemWareHouse_List : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<Item> items = [];
}
