using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A row of <see cref="PopupMemory"/>.</summary>
public class ListCardPopupMemory : ListCardMemory;
