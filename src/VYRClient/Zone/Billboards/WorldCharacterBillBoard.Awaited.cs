using VYRShareLib;

namespace VYRClient;

public partial class WorldCharacterBillBoard
{
    public static void CreateWorldBillBoardPool() { } // TODO(Billboards)
    public void RefreshName(bool force) { } // TODO(Billboards)
    public void RefreshLifebarAttach() { } // TODO(Billboards)
}
