namespace VYRClient;

/// <summary>The guide's words without her picture.</summary>
public class CardTutorialNpcSimple : CardTutorialNpc;
