Console.WriteLine("Emberwild");
