using var engine = new Engine();
var window = engine.Add(new Window("Vaskel"));
engine.Add(new WindowInput(window));
FrameLoop.Run(engine);
