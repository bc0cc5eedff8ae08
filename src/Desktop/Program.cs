using Engine;
using LiveOps;

switch (args)
{
    case []:
        break;
    case ["--data", var folder]:
        Files.DataFolder = Path.GetFullPath(folder);
        break;
    default:
        Console.Error.WriteLine("--data FOLDER   keeps the saved game in this folder");
        return 1;
}
WindowApp.Run(GameScenes.Open);
return 0;
