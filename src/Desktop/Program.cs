using Emberwild.Desktop;
using Emberwild.Game;

return Start.Run(args, GameStart.Fill);
