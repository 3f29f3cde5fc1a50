using var engine = new Engine();
GlobalRandom.Seed(Environment.TickCount); // no two games alike
var window = engine.Add(new Window("Vaskel"));
engine.Add(new WindowInput(window));
engine.Add(new Speakers());
FrameLoop.Run(engine);
