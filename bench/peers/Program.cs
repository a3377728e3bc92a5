using Troupe.Peers;

// Prints what a frame of the moving pictures costs the named peer.
var cost = args is ["raylib"] ? RaylibPictures.Run() : SpriteBatchPictures.Time();
Console.WriteLine(cost.ToWords());
