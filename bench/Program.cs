switch (args.FirstOrDefault())
{
    case "network": NetworkBench.Run(); break;
    default:
        Console.WriteLine("dotnet run --project bench -- network");
        return 1;
}
return 0;
